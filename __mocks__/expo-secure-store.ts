/**
 * Keeps secrets in memory, shared by the three functions; a missing name reads as null.
 */
const secrets = new Map<string, string>();

export const setItemAsync = async (name: string, value: string) => void secrets.set(name, value);
export const getItemAsync = async (name: string) => secrets.get(name) ?? null;
export const deleteItemAsync = async (name: string) => void secrets.delete(name);
