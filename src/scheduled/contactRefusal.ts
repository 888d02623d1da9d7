import type { Refusal } from '@/shell/dialogs';
import { isEmail } from '@/shell/isEmail';
import type { Contact } from '@/steps/occupant/ContactFields';

/** Nothing is mandatory. The mobile number is only checked beside an e-mail address. */
export function contactRefusal({ email, mobile }: Pick<Contact, 'email' | 'mobile'>): Refusal | undefined {
  if (email === '') return undefined;
  if (!isEmail(email.replace(/\s/g, ''))) return ['email', 'Please enter a valid email address !'];
  if (mobile !== '' && mobile.length < 7) return ['mobile', 'Please enter the Valid Mobile No.'];
  return undefined;
}
