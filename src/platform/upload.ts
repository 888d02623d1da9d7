import { File, Paths, UploadType } from 'expo-file-system';

export type Upload = {
  url: string;
  /** The local file, and the name and type under which it is sent. */
  file: { uri: string; name: string; type: string };
  info: string;
  signal: AbortSignal;
};

/** Posts a multipart form with the parts "files" and "info". Expo's `fetch` cannot send a file under another name. */
export async function uploadFile({ url, file, info, signal }: Upload): Promise<{ status: number; body: string }> {
  // The part is named after the file, so send a copy that has the wanted name.
  const copy = new File(Paths.cache, file.name);
  await new File(file.uri).copy(copy, { overwrite: true });
  try {
    const parts = { uploadType: UploadType.MULTIPART, fieldName: 'files', mimeType: file.type, parameters: { info } };
    return await copy.upload(url, { ...parts, sessionType: 'foreground', signal });
  } finally {
    copy.delete();
  }
}
