/*
 * Checks that the copy in memory stands in for a failed write, and that a later write or removal
 * clears it.
 */
import AsyncStorage from '@react-native-async-storage/async-storage';

import { CommonStorageSave, readStored, removeStored } from './storage';

test('a value that full storage rejects is kept in memory until a later write succeeds', async () => {
  await AsyncStorage.setItem('UserID', '15');
  jest.mocked(AsyncStorage.setItem).mockRejectedValueOnce(new Error('database or disk is full'));
  await CommonStorageSave('UserID', '16');
  // The new value is read from memory while the storage still holds the old one.
  expect([await readStored('UserID'), await AsyncStorage.getItem('UserID')]).toEqual(['16', '15']);

  await CommonStorageSave('UserID', '17');
  expect([await readStored('UserID'), await AsyncStorage.getItem('UserID')]).toEqual(['17', '17']);

  jest.mocked(AsyncStorage.setItem).mockRejectedValueOnce(new Error('database or disk is full'));
  await CommonStorageSave('UserID', '18');
  // If only the storage were cleared, '18' would still be read from memory.
  await removeStored('UserID');
  expect(await readStored('UserID')).toBeNull();
});
