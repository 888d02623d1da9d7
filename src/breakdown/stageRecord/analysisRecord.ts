/*
 * Turns one snapshot of the store, with the user and the times, into the numbered slots p1 to p37
 * of an analysis record. It sends nothing and reads no clock, so the same input and phase give the
 * same record. Missing entries become null, an empty text or a zero, depending on the slot.
 */
import type { Slots } from '@/shell/service';
import { cleanText } from '@/shell/service/cleanText';
import type { Phase } from '@/steps/record/seekThenSave';
import { atLeastOne } from '@/steps/record/wholeMinutes';

import { analysisLists, closingLists } from '../pickLists/lists';
import { pickListValue } from '../pickLists/rules';
import type { RecordInput } from './recordInput';

/** Form 700. The service expects several constants as a number in one phase and as a text in the other. */
export function analysisRecord({ state, recordId, user, endTime, minutes }: RecordInput, phase: Phase): Slots {
  const [row] = state.SelectedCCmComplaint;
  const isSeek = phase === 'seek';
  // Shared by p17 and p23. Empty remarks are an empty text in the seek but null in the save;
  // others are cleaned in both phases, so 'Good, thanks!' is sent as 'Good thanks'.
  const occupantRemarks = state.CCMFeedBack === '' && !isSeek ? null : cleanText(state.CCMFeedBack);
  return {
    p1: recordId,
    p2: '1',
    p3: pickListValue(analysisLists.observation, state),
    p4: cleanText(pickListValue(analysisLists.rootCause, state) ?? ''),
    p5: pickListValue(closingLists.actionCode, state),
    p6: pickListValue(closingLists.carriedOut, state),
    p7: state.WOStartTime,
    p8: endTime,
    p9: atLeastOne(minutes),
    p10: null,
    p11: null,
    p12: cleanText(state.CCMEmpFeedBack),
    p13: row?.BuildingLatitude ?? null,
    p14: row?.BulidingLongitude ?? null,
    p15: isSeek ? 0 : '0',
    p16: state.CCMRatings || '0',
    p17: occupantRemarks,
    p18: row?.ComplainerName ?? null,
    p19: row?.ContactNo ?? null,
    p20: row?.Email ?? null,
    p21: '',
    p22: endTime,
    p23: occupantRemarks,
    p24: state.IsAnaliyseClosed || 1,
    p25: isSeek ? '' : null,
    p26: isSeek ? '0' : 0,
    p27: '',
    p28: null,
    p29: row?.ComplaintIDPK ?? '0',
    p30: isSeek ? '1' : 1,
    p31: state.CCMRootcausenames[0]?.CCMRootCauseIDPK ?? null,
    p32: isSeek ? '1' : 1,
    p33: '0',
    p34: user.id,
    p35: endTime,
    p36: user.id,
    p37: endTime,
  };
}
