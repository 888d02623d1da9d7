/*
 * Sends real `savePickLists` requests to the test tenant and compares the slots that arrive
 * filled. The store holds entries for the analysis, the closing page and the execution at once, so
 * a value taken from the wrong stage would show up in the comparison.
 */
import { reportBreakdowns } from '@tenant/modules/breakdown/data';
import { signIn, useTenant } from '@test/phone';

import { initialState, type State } from '@/shell/store/initialState';
import type { Stage } from '@/workorders/breakdownStage';

import { savePickLists } from './savePickLists';

const tenant = useTenant();

const entries: Partial<State> = {
  CCMObservationnames: [{ CCMObservName: 'Leak' }],
  SearchConditionOnArrivaldefault: 'Wet, #3',
  CCMActionCodenames: [{ CCMActionCdName: 'Reset' }],
  SearchCarriedOutdefault: 'Dried',
  ExecCCMActionCodenames: [{ CCMActionCdName: 'Replaced' }],
  ExecSearchConditionOnLeavingdefault: 'Running',
};
/**
 * `Seal` is not among the entries: p13 falls back to the work order's `CCMCompAffctName`.
 */
const findings = { p2: 71, p12: 'Wet, #3', p13: 'Seal', p15: 'Leak', p26: 'SAVECARRIEDOUT' };

// In the execution row p16 is the saved `Greased`, because `Dried` was typed into the closing
// page's field and not into the execution's.
test.each<[Stage, string, number, object]>([
  ['analysis', 'Yes', 71, { ...findings, p11: 'Reset', p16: 'Dried' }],
  ['analysis', 'No', 71, findings],
  ['execution', 'No', 91, { p4: 91, p11: 'Replaced', p14: 'Running', p16: 'Greased', p26: 'SAVECARRIEDOUTEXE' }],
])('the %s stage with IntimatetoClose %s sends its own values and no others', async (stage, IntimatetoClose, recordId, expected) => {
  await signIn(tenant);
  const order = reportBreakdowns(tenant.organisation(), 1015, 1)[0]!;
  order.analysis.recordId = 71;
  order.execution = { ...order.analysis, recordId: 91 };
  const row = { ComplaintIDPK: order.id, CCMCompAffctName: 'Seal', CCMServCarrOutName: 'Greased', CCMConOnLeavName: '' };

  const answer = await savePickLists(stage, recordId, { ...initialState, ...entries, IntimatetoClose, SelectedCCmComplaint: [row] });

  // Slots without a value are sent as null and left out here. That is why p14 is missing from the
  // `Yes` case, where the work order's saved text is empty.
  const filled = Object.entries(tenant.asked('FPC24S3/')[0] ?? {}).filter(([, value]) => value !== null);
  expect(Object.fromEntries(filled)).toEqual({ p1: order.id, p24: 1, p25: 10, p27: '3', p28: '15', ...expected });
  expect(answer.ok).toBe(true);
});
