import { post, type Answer } from '@/shell/service';
import { toBase64 } from '@/shell/service/base64';

/** Has a code mailed to the address of a user who forgot the password. */
export const sendCode = (email: string): Promise<Answer<unknown>> => post('ForgotPassword/', { email }, { headers: 'none' });

/** Checks the mailed code; with a new password, sets that too. */
export function checkCode(code: string, email: string, password = ''): Promise<Answer<unknown>> {
  const data = { SecurityCode_int: code, UserEmail_varchar: email, Password_varchar: toBase64(password) };
  return post('CheckOTP/', { data }, { headers: 'none' });
}

/** The service says by its message alone that a code doesn't belong to the address. */
export const isWrongCode = ({ message }: Answer<unknown>): boolean => message === 'Email or OTP Invalid';
