import AsyncStorage from '@react-native-async-storage/async-storage';

/** The device's store of texts. A missing key reads as null. */
export const readStored = (key: string): Promise<string | null> => AsyncStorage.getItem(key);
export const writeStored = (key: string, text: string): Promise<void> => AsyncStorage.setItem(key, text);
export const removeStored = (...keys: string[]): Promise<void> => AsyncStorage.multiRemove(keys);
