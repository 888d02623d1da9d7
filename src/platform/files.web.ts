import type * as Phone from './files';

export function blobToBase64(blob: Blob): Promise<string> {
  return new Promise((resolve, reject) => {
    const reader = new FileReader();
    // The type before the data can itself contain commas.
    reader.onload = () => resolve(String(reader.result).split(',').pop() ?? '');
    reader.onerror = () => reject(reader.error);
    reader.readAsDataURL(blob);
  });
}

export const readBase64: typeof Phone.readBase64 = async (uri) => blobToBase64(await (await fetch(uri)).blob());
