let calls = 0;
/** Alternates between the number 200 and the string "200", as real services do. */
const success = () => ((calls += 1) % 2 === 0 ? 200 : '200');

const statusOf = (code: number | string, message: string, error = '') => ({ status: { code, message }, error: { message: error } });

/** Answers of selects, sign-in, session and password calls. */
export const rows = (data: unknown, message = 'Success') => ({ Output: { ...statusOf(success(), message), data } });
export const refused = (error: string, code: number | string = 400) => ({ Output: { ...statusOf(code, 'Failed', error), data: [] } });

/** A save response with the saved row's id. */
export const saved = (id: number | string) => [{ ...statusOf(success(), 'Saved'), Data: { IDPK: id } }];
export const notSaved = (error: string, code: number | string = 400) => [{ ...statusOf(code, 'Failed', error), Data: {} }];

/** Answer of a seek that finds no such record, so the save may follow. Its code is always the text "200". */
export const seekPassed = () => [{ ...statusOf('200', 'Success'), Data: {} }];
