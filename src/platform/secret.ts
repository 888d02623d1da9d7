import { deleteItemAsync, getItemAsync, setItemAsync } from 'expo-secure-store';

import { log } from './log';

/**
 * A text in the phone's own key store. A missing one reads as null, and so does one that the phone can't decrypt,
 * as after a move to a new phone.
 */
export const saveSecret = (name: string, value: string): Promise<void> => setItemAsync(name, value);
export const readSecret = (name: string): Promise<string | null> =>
  getItemAsync(name).catch((failure) => {
    log('Secret not readable', name, failure);
    return null;
  });
export const deleteSecret = (name: string): Promise<void> => deleteItemAsync(name);
