import { isEmail } from '@/shell/isEmail';
import type { Contact } from '@/steps/occupant/ContactFields';

/** Nothing is mandatory. The mobile number is only checked beside an e-mail address. */
export function contactRefusal({ email, mobile }: Pick<Contact, 'email' | 'mobile'>): string | undefined {
  if (email === '') return undefined;
  if (!isEmail(email.replace(/\s/g, ''))) return 'Please enter a valid email address !';
  if (mobile !== '' && mobile.length < 7) return 'Please enter the Valid Mobile No.';
  return undefined;
}
