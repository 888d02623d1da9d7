/*
 * Loads the scanned asset and hands it to `AssetForm`; until there is one, an empty state shows
 * the loading or the failure with a retry. After a save, the corrected row is shown first and then
 * reloaded.
 */
import { useState } from 'react';

import { goBack, openRoute } from '@/shell/navigation';
import { useWatch } from '@/shell/store';
import type { AssetDetailRow } from '@/shell/store/records';
import { EmptyState } from '@/shell/widgets/EmptyState';
import { Screen } from '@/shell/widgets/Screen';

import { AssetForm } from './AssetForm';
import { loadScannedAsset, showCorrected } from './loadScannedAsset';

/** Edits the most recently scanned asset. */
export function AssetDetailsEdit() {
  // Undefined until loaded.
  const [asset, setAsset] = useState<AssetDetailRow | null>();
  const [failure, setFailure] = useState<string>();

  const load = async () => {
    const found = await loadScannedAsset(setFailure);
    // A failed reload keeps the asset already held. If there is none, null ends the loading state,
    // which `undefined` stands for.
    setAsset((held) => found ?? held ?? null);
  };
  useWatch([], () => void load());

  /** Show the saved values even if the reload fails. */
  const onSaved = (saved: AssetDetailRow) => {
    showCorrected(saved);
    setAsset(saved);
    return load();
  };

  if (asset) return <AssetForm asset={asset} onSaved={onSaved} onDone={() => openRoute('SelectedAsset')} onBack={goBack} />;
  return (
    <Screen title="Asset Update" onRefresh={load}>
      <EmptyState loading={asset === undefined} failure={failure} onRetry={load} />
    </Screen>
  );
}
