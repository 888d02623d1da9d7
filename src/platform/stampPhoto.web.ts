/*
 * Hands photos to one shared worker and returns its JPEG as base64. Each call opens its own
 * message channel, so the answers of overlapping calls can't be mixed up.
 */
import { blobToBase64 } from './files.web';
import type * as Phone from './stampPhoto';

export type { OutputSettings } from './stampPhoto';

let loading: Promise<Worker> | undefined;

// Scaling runs in a worker to keep the page responsive.
function loadWorker(): Promise<Worker> {
  return (loading ??= new Promise((resolve, reject) => {
    const worker = new Worker(new URL('./stampPhoto.worker', import.meta.url));
    // The worker's first message means that its script has run and can take orders.
    worker.onmessage = () => resolve(worker);
    worker.onerror = () => {
      // Without this reset, later calls would get the same rejected promise instead of a new
      // attempt.
      loading = undefined;
      reject(new Error('Photos need a connection once. Try again.'));
    };
  }));
}
// Preload while there is a connection.
loadWorker().catch(() => {});

export const stampPhoto: typeof Phone.stampPhoto = async (uri, time, print) => {
  const worker = await loadWorker();
  const { port1: answer, port2 } = new MessageChannel();
  try {
    const image = await new Promise<Blob>((resolve, reject) => {
      answer.onmessage = ({ data }: MessageEvent<{ image?: Blob; error?: string }>) =>
        data.image ? resolve(data.image) : reject(new Error(data.error));
      worker.postMessage({ uri, time, print }, [port2]);
    });
    return await blobToBase64(image);
  } finally {
    answer.close();
  }
};
