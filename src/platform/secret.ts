import { deleteItemAsync, getItemAsync, setItemAsync } from 'expo-secure-store';

/** A text in the phone's own key store. A missing one reads as null. */
export const saveSecret = (name: string, value: string): Promise<void> => setItemAsync(name, value);
export const readSecret = (name: string): Promise<string | null> => getItemAsync(name);
export const deleteSecret = (name: string): Promise<void> => deleteItemAsync(name);
