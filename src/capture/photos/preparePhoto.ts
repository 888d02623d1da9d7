import { stampPhoto } from '@/platform/stampPhoto';

const smallest = 512;
let last: Promise<unknown> = Promise.resolve();

/**
 * Makes of a photo what is stored: scaled down, the time written on it, as a data address. One photo at a
 * time. A `detailed` one keeps a fifth of its size, but never less than the others.
 */
export function preparePhoto({ uri, size }: { uri: string; size: number }, time: string, detailed = false): Promise<string> {
  const print = detailed ? { side: Math.max(smallest, Math.round(size / 5)), quality: 0.6 } : { side: smallest, quality: 0.5 };
  const prepared = last.then(async () => `data:image/png;base64,${await stampPhoto(uri, time, print)}`);
  last = prepared.catch(() => {});
  return prepared;
}
