import { readStored, removeStored, writeStored } from './storage';

const key = 'PhotoPurpose';

/** What the photo is for that the camera is taking. It outlives the app, which Android may end while the camera is open. */
export const readPurpose = (): Promise<string | null> => readStored(key);
export const writePurpose = (purpose: object): Promise<void> => writeStored(key, JSON.stringify(purpose));
export const forgetPurpose = (): Promise<void> => removeStored(key);
