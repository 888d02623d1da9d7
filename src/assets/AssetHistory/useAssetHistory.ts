/*
 * Loads the six parts of one asset's history and hands them out by kind. The requests run one at a
 * time, and each answer is stored as soon as it arrives, so sections fill in one by one. A kind
 * without an entry in `sections` counts as not yet answered; an entry holds either rows or a
 * failure.
 */
import { useState } from 'react';

import { failureText, showToast } from '@/shell/dialogs';
import { useBusy } from '@/shell/hooks/useBusy';
import { useIsMounted } from '@/shell/hooks/useIsMounted';
import { getState, useWatch } from '@/shell/store';
import { isPositive } from '@/shell/store/compare';
import type { Id } from '@/shell/store/records';

import { LoadAssetHistory, type AssetHistoryKind } from '../requests';
import type { HistoryRow } from './tables';

/**
 * This is also the order of the requests.
 */
const kinds = ['ASSETPPM', 'ASSETBDM', 'ASSETMANPOWER', 'ASSETCOST', 'AssetListOfWorkOrder', 'AssetPPMUpComming'] as const;

export type Section = { rows: readonly HistoryRow[]; loading?: boolean; failure?: string };

/** The history of the selected work order's asset. Its sections load one after another, and a failure doesn't stop the rest. */
export function useAssetHistory() {
  // Read once at mounting, so a later change of the selected work order doesn't mix two assets in
  // one screen.
  const [assetId] = useState(() => getState().SelectedCCmComplaint[0]?.AssetID as Id);
  const hasAsset = isPositive(assetId);
  const [sections, setSections] = useState<Partial<Record<AssetHistoryKind, Section>>>({});
  const [busy, run] = useBusy();
  const isMounted = useIsMounted();

  const load = (wanted: readonly AssetHistoryKind[]) =>
    run(async () => {
      // Clearing the wanted kinds turns their failures back into loading, while the spread keeps
      // the sections that already have rows.
      setSections((current) => ({ ...current, ...Object.fromEntries(wanted.map((kind) => [kind, undefined])) }));
      for (const kind of wanted) {
        const answer = await LoadAssetHistory<HistoryRow>(kind, assetId);
        // Once the screen is closed, the remaining requests are not sent.
        if (!isMounted()) return;
        const section = answer.ok ? { rows: answer.rows } : { rows: [], failure: failureText(answer) };
        setSections((current) => ({ ...current, [kind]: section }));
      }
    });
  useWatch([], () => (hasAsset ? load(kinds) : showToast('No Records found')));

  const failed = kinds.filter((kind) => sections[kind]?.failure !== undefined);
  return {
    // Without a valid asset nothing is ever requested, so `loading` must be false here, or the
    // sections would wait forever.
    section: (kind: AssetHistoryKind): Section => sections[kind] ?? { rows: [], loading: hasAsset },
    /** Loads the failed sections again. Undefined while there are none, or while others are still loading. */
    retry: failed.length > 0 && !busy ? () => load(failed) : undefined,
  };
}
