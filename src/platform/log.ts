/** Writes to the diagnostic console of a development build. Never give it a password, a token, a session id or a picture. */
export const log = (label: string, ...details: unknown[]): void => {
  if (__DEV__ && process.env.NODE_ENV !== 'test') console.log(label, ...details);
};
