import { File } from 'expo-file-system';

/** Reads a local file (a photo or a recording) as base64. */
export const readBase64 = (uri: string): Promise<string> => new File(uri).base64();
