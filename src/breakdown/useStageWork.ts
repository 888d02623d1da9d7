/*
 * Ties a breakdown stage to the selected work order, so that its pages share one claimed piece of
 * work.
 */
import { claimFrom } from '@/capture/currentWork/claimFrom';
import { useWork, type Work } from '@/capture/currentWork/work';
import { RefreshSessionToken } from '@/shell/service/token';
import { useFields, useWatch } from '@/shell/store';
import type { Id } from '@/shell/store/records';
import type { Stage } from '@/workorders/breakdownStage';

import { LoadSiteSettings } from './pickLists/siteSettings';

/**
 * The kind names both the claim request and the column passed with it; recordColumn is where the
 * row holds the stage's record id.
 */
const claims = {
  analysis: { kind: 'CCMWORKINPROCESS', p2: '1', recordColumn: 'CCMComplaintsAnaAddOnID' },
  execution: { kind: 'BDMWORKINPROCESS', p2: '2', recordColumn: 'CCMComplaintsExecuAddOnIDPK' },
};

/** Starts a stage of the selected work order: claims it, renews the service token and loads the site settings. */
export function useStageWork(stage: Stage): Work {
  const [row] = useFields('SelectedCCmComplaint').SelectedCCmComplaint;
  const { kind, p2, recordColumn } = claims[stage];
  // Without a selected row the key is '0', so the hooks below still run.
  const key = row?.ComplaintIDPK ?? '0';
  const claim = claimFrom({ kind, key, p2, column: kind });
  const work = useWork({ module: stage, key, recordId: row?.[recordColumn] as Id | null | undefined, claim });
  // The callback lets the loading check whether this work order is still the current one.
  useWatch([], () => Promise.all([RefreshSessionToken(), LoadSiteSettings(() => work.isStill(key))]));
  return work;
}
