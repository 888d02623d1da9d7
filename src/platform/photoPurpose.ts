import { readStored, removeStored, writeStored } from './storage';

/** What the open camera's photo is for. It is stored because Android may end the app while the camera is open. */
export const readPurpose = (): Promise<string | null> => readStored('PhotoPurpose');
export const writePurpose = (purpose: object): Promise<void> => writeStored('PhotoPurpose', JSON.stringify(purpose));
export const forgetPurpose = (): Promise<void> => removeStored('PhotoPurpose');
