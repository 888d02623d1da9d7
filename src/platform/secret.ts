import { deleteItemAsync, getItemAsync, setItemAsync } from 'expo-secure-store';

import { log } from './log';

/** Stores a string in the secure store. A value that is missing or can't be decrypted (after a move to a new phone) reads as null. */
export const saveSecret = (name: string, value: string): Promise<void> => setItemAsync(name, value);
export const readSecret = (name: string): Promise<string | null> =>
  getItemAsync(name).catch((failure) => {
    log('Secret not readable', name, failure);
    return null;
  });
export const deleteSecret = (name: string): Promise<void> => deleteItemAsync(name);
