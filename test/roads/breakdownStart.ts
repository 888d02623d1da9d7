/*
 * Signs in, reports a breakdown and seeds the store by hand, so that a test begins directly on the
 * analysis screen and gets the order behind it.
 */
import { reportBreakdowns, rowOf, type WorkOrder } from '@tenant/modules/breakdown/data';
import { act, screen } from '@testing-library/react-native';

import { openRoute } from '@/shell/navigation';
import { cdispatch } from '@/shell/store';

import { untilIdle } from '../badConnection';
import { openPhone, signIn, type Tenant } from '../phone';

/** Opens the analysis screen of a new, accepted breakdown, without the way through the lists. */
export async function openAnalysis(tenant: Tenant, fits: (order: WorkOrder) => boolean = () => true): Promise<WorkOrder> {
  await signIn(tenant);
  // If no reported order passes `fits`, `find` gives undefined and the next line throws.
  const order = reportBreakdowns(tenant.organisation(), 1015, 12).find(fits)!;
  order.analysis.step = 'accepted';
  await openPhone([{ name: 'VoiceTest' }]);
  await act(async () => {
    // The store is filled before the route opens, so the screen's first render already finds these
    // values.
    cdispatch({ type: 'SelectedCCmComplaint', payload: [rowOf(order, 'analysis')] });
    cdispatch({ type: 'ExecuText', payload: 'Analyse' });
    cdispatch({ type: 'WOStartTime', payload: '2026-12-26 10:00:00' });
    openRoute('BdmAnalysis', { IsAssetdata: false });
  });
  await screen.findByRole('button', { name: 'Next' });
  await untilIdle();
  return order;
}
