import { readStored, removeStored, writeStored } from './storage';

/** What the open camera's photo is for. It is stored because Android may end the app while the camera is open. */
export const readPurpose = (): Promise<string | null> => readStored('PhotoPurpose');
export const writePurpose = (purpose: object): Promise<void> => writeStored('PhotoPurpose', JSON.stringify(purpose));
export const forgetPurpose = (): Promise<void> => removeStored('PhotoPurpose');

/** Photos recovered after such a restart that the service has not accepted yet. */
export const readRecovered = (): Promise<string | null> => readStored('RecoveredPhotos');
export const writeRecovered = (photos: readonly object[]): Promise<void> =>
  photos.length > 0 ? writeStored('RecoveredPhotos', JSON.stringify(photos)) : removeStored('RecoveredPhotos');

export const hasLostPhotos = async (): Promise<boolean> => ((await readPurpose()) ?? (await readRecovered())) !== null;
export const forgetLostPhotos = (): Promise<void> => removeStored('PhotoPurpose', 'RecoveredPhotos');
