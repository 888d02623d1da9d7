import type { Refusal } from '@/shell/dialogs';
import { isEmail } from '@/shell/isEmail';
import type { State } from '@/shell/store/initialState';
import type { AuditRow } from '@/shell/store/rows/auditing';

import type { Answers } from '../records/occupantRecord';

/** Name and remarks take only letters, digits and white space. Any other change is ignored as a whole. */
export const isAllowedText = (text: string): boolean => /^[A-Za-z0-9\s]*$/.test(text);

export type Feedback = Omit<Answers, 'CCMRatings'> & Pick<State, 'OccupantDetailsData' | 'FAOccuSignDrag'>;

/** Why the feedback can't be completed yet. A name or remarks that the service already holds need not be typed again. */
export function feedbackRefusal(feedback: Feedback, audit: AuditRow): Refusal | undefined {
  const { OccupantNameAdd: name, CCMFeedBack: remarks, OccupantEmailAdd: email, OccupantContactAdd: mobile } = feedback;
  const [stored] = feedback.OccupantDetailsData;
  const isHeld = (column: 'RMCCMOccupantName' | 'RMCCMOccupantRemarks') => (audit[column] ?? null) !== null || Boolean(stored?.[column]);

  if (name === '' && !isHeld('RMCCMOccupantName')) return ['name', 'Occupant Name Should not be Empty !'];
  if (remarks === '' && !isHeld('RMCCMOccupantRemarks')) return ['remarks', 'Occupant Remarks Should not be Empty !'];
  if (feedback.FAOccuSignDrag !== 'ok') return ['signature', 'Occupant Signature should not be empty !'];
  if (email !== '' && !isEmail(email.replace(/\s/g, ''))) return ['email', 'Please enter a valid email address !'];
  if (mobile !== '' && mobile.length < 7) return ['mobile', 'Please enter the Valid Mobile No.'];
  return undefined;
}
