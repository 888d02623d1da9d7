import type { Slots } from '@/shell/service';
import type { State } from '@/shell/store/initialState';
import type { Value } from '@/shell/store/records';
import type { FAOccupantRecord } from '@/shell/store/rows/auditing';

/** The store fields that hold what the occupant has entered. */
export const answerFields = ['OccupantNameAdd', 'OccupantEmailAdd', 'OccupantContactAdd', 'CCMFeedBack', 'CCMRatings'] as const;

export type Answers = Pick<State, (typeof answerFields)[number]>;

/** Each entered answer replaces the stored one. An empty answer, or a rating of 0, leaves it. */
export const withAnswers = (stored: FAOccupantRecord | undefined, answers: Answers): FAOccupantRecord => ({
  RMCCMOccupantDetIDPK: stored?.RMCCMOccupantDetIDPK || 0,
  RMCCMOccupantName: answers.OccupantNameAdd || stored?.RMCCMOccupantName || null,
  RMCCMOccupContactNo: answers.OccupantContactAdd || stored?.RMCCMOccupContactNo || null,
  RMCCMOccupEmail: answers.OccupantEmailAdd || stored?.RMCCMOccupEmail || null,
  RMCCMOccupantRemarks: answers.CCMFeedBack || stored?.RMCCMOccupantRemarks || null,
  RMCCMOccupantRating: answers.CCMRatings || stored?.RMCCMOccupantRating || null,
});

type Context = { auditNumber: Value; userId: string | null; time: string };

/** The occupant's feedback, form 1908. Id 0 creates a record. */
export const occupantRecord = (occupant: FAOccupantRecord, { auditNumber, userId, time }: Context): Slots => ({
  p1: occupant.RMCCMOccupantDetIDPK,
  p2: null,
  p3: occupant.RMCCMOccupantName,
  p4: occupant.RMCCMOccupContactNo,
  p5: occupant.RMCCMOccupEmail,
  p6: null,
  p7: null,
  p8: occupant.RMCCMOccupantRemarks,
  p9: occupant.RMCCMOccupantRating,
  p10: 0,
  p11: 0,
  p12: null,
  p13: auditNumber || null,
  p14: 1,
  p15: 0,
  p16: userId,
  p17: time,
  p18: userId,
  p19: time,
});
