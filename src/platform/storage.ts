import AsyncStorage from '@react-native-async-storage/async-storage';

import { log } from './log';

/** What a full device did not take. It serves until the app ends, so that nobody is kept from signing in. */
const inMemory = new Map<string, string>();

/** The device's store of texts. A missing key reads as null. */
export const readStored = async (key: string): Promise<string | null> => inMemory.get(key) ?? AsyncStorage.getItem(key);

export async function writeStored(key: string, text: string): Promise<void> {
  try {
    await AsyncStorage.setItem(key, text);
    inMemory.delete(key);
  } catch (failure) {
    inMemory.set(key, text);
    throw failure;
  }
}

export async function removeStored(...keys: string[]): Promise<void> {
  keys.forEach((key) => inMemory.delete(key));
  await AsyncStorage.multiRemove(keys);
}

/** Keeps a text where the app can go on without it: a failed write is only logged. */
export async function CommonStorageSave(key: string, text: string): Promise<void> {
  try {
    await writeStored(key, text);
  } catch (failure) {
    log('Not stored', key, failure);
  }
}
