import AsyncStorage from '@react-native-async-storage/async-storage';

import { log } from './log';

/** The device's store of texts. A missing key reads as null. */
export const readStored = (key: string): Promise<string | null> => AsyncStorage.getItem(key);
export const writeStored = (key: string, text: string): Promise<void> => AsyncStorage.setItem(key, text);
export const removeStored = (...keys: string[]): Promise<void> => AsyncStorage.multiRemove(keys);

/** Keeps a text where the app can go on without it: a failed write is only logged. */
export async function CommonStorageSave(key: string, text: string): Promise<void> {
  try {
    await writeStored(key, text);
  } catch (failure) {
    log('Not stored', key, failure);
  }
}
