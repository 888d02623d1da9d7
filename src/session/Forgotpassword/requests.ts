import { post, type Answer } from '@/shell/service';
import { toBase64 } from '@/shell/service/base64';

export const sendCode = (email: string): Promise<Answer<unknown>> => post('ForgotPassword/', { email }, { headers: 'none' });

/** Verifies the emailed code, and sets the password if one is given. */
export function checkCode(code: string, email: string, password = ''): Promise<Answer<unknown>> {
  const data = { SecurityCode_int: code, UserEmail_varchar: email, Password_varchar: toBase64(password) };
  return post('CheckOTP/', { data }, { headers: 'none' });
}

/** The service signals a wrong code only through its message. */
export const isWrongCode = ({ message }: Answer<unknown>): boolean => message === 'Email or OTP Invalid';
