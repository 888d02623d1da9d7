/*
 * Builds the numbered slots of form 1022 from the entries, the work order row and the author. The
 * status switch is sent twice, as a word in p4 and as a number in p15: on gives 'OK' and 1, off
 * gives 'NOT OK' and 2. Start and end values go out as typed, so '0' is kept and only an empty
 * value becomes null.
 */
import type { Slots } from '@/shell/service';
import { cleanText } from '@/shell/service/cleanText';
import type { State } from '@/shell/store/initialState';
import type { InspectionWorkOrderRow } from '@/shell/store/records';

import type { Author } from '../kind';

type Entries = Pick<
  State,
  'SwitchOSCheckStatus' | 'InspectionOSStartValue' | 'InspectionOSEndValue' | 'InspectionOSActionTaken' | 'InspectionOSTechRemark'
>;

/**
 * The check comes before the cleaning, so a text of symbols only, such as '?!', is sent as '' and
 * not as null.
 */
const cleanedOrNull = (text: string) => (text === '' ? null : cleanText(text));

/** Form 1022: the outcome of an operation-status inspection. It has no slot for the remarks of the readings page. */
export const operationStatusRecord = (entries: Entries, row: InspectionWorkOrderRow, { user, time }: Author): Slots => ({
  p1: row.DSMCreationStatusDetailIDPK || null,
  p2: 1,
  p3: 0,
  p4: entries.SwitchOSCheckStatus ? 'OK' : 'NOT OK',
  p5: entries.InspectionOSStartValue || null,
  p6: entries.InspectionOSEndValue || null,
  p7: cleanedOrNull(entries.InspectionOSActionTaken),
  p8: cleanedOrNull(entries.InspectionOSTechRemark),
  p9: false,
  p10: null,
  p11: row.DSMFrequencyID || null,
  p12: row.DSMWoID || null,
  p13: row.AssetID || null,
  p14: row.DSMCreationAssetIDPK || null,
  p15: entries.SwitchOSCheckStatus ? 1 : 2,
  p16: true,
  p17: false,
  p18: user,
  p19: time,
  p20: user,
  p21: time,
});
