/** Logs to the console in development builds. Never pass a password, token, session id or picture. */
export const log = (label: string, ...details: unknown[]): void => {
  if (__DEV__ && process.env.NODE_ENV !== 'test') console.log(label, ...details);
};
