import AsyncStorage from '@react-native-async-storage/async-storage';

import { log } from './log';

/** What the device keeps between starts. */
export type StoredKey =
  // The customer: the entity key, the base address of the service (with its last slash), and the portal, if there is one
  | 'Entitykey'
  | 'userkey'
  | 'WebUrl'
  // Who is signed in; the ids of the user and the employee are JSON texts
  | 'UserID'
  | 'EmployeeID'
  | 'UserGroupID'
  | 'OrganisationID'
  | 'ProductID'
  | 'SessionID'
  | 'Username'
  | 'IsKVDTech'
  | 'FAImgMan'
  // The service token, and the address of the device for push messages
  | 'Tokenid'
  | 'Tokenname'
  | 'pushtoken'
  // What runs: a break, an arrival at a site (both in `openRecords.ts`), a photo being taken
  | `StartActivityData${string}`
  | 'InResService'
  | `InRes${'IDPK' | 'Data'}${string}`
  | 'PhotoPurpose'
  | 'RecoveredPhotos';

/** What a full device did not take. It serves until the app ends, so that nobody is kept from signing in. */
const inMemory = new Map<string, string>();

/** The device's store of texts. A missing key reads as null. */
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

/** Keeps a text where the app can go on without it: a failed write is only logged. */
export async function CommonStorageSave(key: StoredKey, text: string): Promise<void> {
  try {
    await writeStored(key, text);
  } catch (failure) {
    log('Not stored', key, failure);
  }
}
