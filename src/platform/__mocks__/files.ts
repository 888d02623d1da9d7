/** A file's content is its own URI. */
export const readBase64 = async (uri: string): Promise<string> => btoa(uri);
