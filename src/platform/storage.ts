import AsyncStorage from '@react-native-async-storage/async-storage';

import { log } from './log';

export type StoredKey =
  // The tenant: entity key, base URL (with trailing slash) and optional portal URL
  | 'Entitykey'
  | 'userkey'
  | 'WebUrl'
  // The signed-in user; the user and employee ids are JSON strings
  | 'UserID'
  | 'EmployeeID'
  | 'UserGroupID'
  | 'OrganisationID'
  | 'ProductID'
  | 'SessionID'
  | 'Username'
  | 'IsKVDTech'
  | 'FAImgMan'
  // The service token and the push token
  | 'Tokenid'
  | 'Tokenname'
  | 'pushtoken'
  // In progress: a break, a site check-in, a photo being taken
  | 'StartActivityData'
  | 'InResIDPK'
  | 'InResData'
  | 'PhotoPurpose'
  // The janitor's job in progress
  | 'HK_WIP_WO';

/** Values that full storage rejected. Kept until the app exits, so that sign-in still works. */
const inMemory = new Map<string, string>();

/** Reads a stored string. A missing key reads as null. */
export const readStored = async (key: StoredKey): Promise<string | null> => inMemory.get(key) ?? AsyncStorage.getItem(key);

export async function writeStored(key: StoredKey, text: string): Promise<void> {
  try {
    await AsyncStorage.setItem(key, text);
    inMemory.delete(key);
  } catch (failure) {
    inMemory.set(key, text);
    throw failure;
  }
}

export async function removeStored(...keys: StoredKey[]): Promise<void> {
  keys.forEach((key) => inMemory.delete(key));
  await AsyncStorage.multiRemove(keys);
}

/** Best-effort write: a failure is only logged. */
export async function CommonStorageSave(key: StoredKey, text: string): Promise<void> {
  try {
    await writeStored(key, text);
  } catch (failure) {
    log('Not stored', key, failure);
  }
}
