import type * as Phone from './download';
import { withTimeout } from './withTimeout';

const timeLimit = 180_000;

export const mayDownload: typeof Phone.mayDownload = async () => true;

/** Fetches the file first: browsers ignore the `download` attribute of a link to another origin. */
export const download: typeof Phone.download = async (url, fileName) => {
  const file = await withTimeout(timeLimit, async (signal) => {
    const response = await fetch(url, { signal });
    if (!response.ok) throw new Error(`Download failed: ${response.status}`);
    return response.blob();
  });
  const link = Object.assign(document.createElement('a'), { href: URL.createObjectURL(file), download: fileName });
  link.click();
  setTimeout(() => URL.revokeObjectURL(link.href), 60_000);
  return true;
};
