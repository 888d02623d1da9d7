/*
 * Turns one snapshot of the store, with the user and the times, into the numbered slots p1 to p32
 * of an execution record. The phase changes p15, p19 and p20: the seek sends the user's name and
 * two empty texts there. p17 has the time of the request while p7, p30 and p32 have the end of the
 * work, so the two can differ by seconds.
 */
import type { Slots } from '@/shell/service';
import { cleanText } from '@/shell/service/cleanText';
import type { Phase } from '@/steps/record/seekThenSave';
import { atLeastOne } from '@/steps/record/wholeMinutes';

import { executionLists } from '../pickLists/lists';
import { pickListValue } from '../pickLists/rules';
import type { RecordInput } from './recordInput';

/** Form 701. Unlike form 700 it has the longitude first, and only its save carries the occupant's contact details. */
export function executionRecord({ state, recordId, user, endTime, requestTime, minutes }: RecordInput, phase: Phase): Slots {
  // Undefined when nothing is selected; the slots then fall back to null, an empty text or '0'.
  const [row] = state.SelectedCCmComplaint;
  const isSeek = phase === 'seek';
  return {
    p1: recordId,
    p2: '1',
    p3: '',
    p4: '',
    p5: '',
    p6: state.WOStartTime,
    p7: endTime,
    p8: atLeastOne(minutes),
    p9: cleanText(state.CCMEmpFeedBack),
    p10: '',
    p11: row?.BulidingLongitude ?? null,
    p12: row?.BuildingLatitude ?? null,
    p13: pickListValue(executionLists.actionCode, state),
    p14: pickListValue(executionLists.carriedOut, state),
    p15: isSeek ? user.name : cleanText(String(row?.ComplainerName ?? '')),
    p16: '',
    p17: requestTime,
    p18: cleanText(state.CCMFeedBack),
    p19: isSeek ? '' : (row?.Email ?? null),
    p20: isSeek ? '' : (row?.ContactNo ?? null),
    p21: state.CCMRatings || 0,
    p22: '',
    p23: '0',
    p24: null,
    p25: null,
    p26: row?.ComplaintIDPK ?? '0',
    p27: '1',
    p28: '0',
    p29: user.id,
    p30: endTime,
    p31: user.id,
    p32: endTime,
  };
}
