import { stampPhoto } from '@/platform/stampPhoto';

const minSide = 512;
let queue: Promise<unknown> = Promise.resolve();

/**
 * Scales a photo down, stamps the time on it and returns it as a data URL. Photos are processed one at a time.
 * A `detailed` photo keeps a fifth of its size, but is never smaller than the others.
 */
export function preparePhoto({ uri, size }: { uri: string; size: number }, time: string, detailed = false): Promise<string> {
  const print = detailed ? { side: Math.max(minSide, Math.round(size / 5)), quality: 0.6 } : { side: minSide, quality: 0.5 };
  const prepared = queue.then(async () => `data:image/png;base64,${await stampPhoto(uri, time, print)}`);
  queue = prepared.catch(() => {});
  return prepared;
}
