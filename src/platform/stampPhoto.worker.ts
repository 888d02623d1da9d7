/*
 * Scales a photo, writes the time on it and answers with a JPEG blob, or with the error as text,
 * on the port that came with the order.
 */
import type { OutputSettings } from './stampPhoto';

type Order = { uri: string; time: string; print: OutputSettings };

/** Draws the photo with its timestamp, like the native marker. */
async function draw({ uri, time, print: { side, quality } }: Order): Promise<Blob> {
  const photo = await createImageBitmap(await (await fetch(uri)).blob());
  // With a side of 1000, a 4000 x 3000 photo gets 0.25 and becomes 1000 x 750. The cap of 1 keeps
  // small photos from being enlarged.
  const scale = Math.min(1, side / Math.max(photo.width, photo.height));
  const canvas = new OffscreenCanvas(Math.round(photo.width * scale), Math.round(photo.height * scale));
  const { width, height } = canvas;
  const pen = canvas.getContext('2d');
  if (!pen) throw new Error('This browser can’t draw pictures.');
  pen.imageSmoothingQuality = 'high';
  pen.drawImage(photo, 0, 0, width, height);
  photo.close();
  pen.font = `italic bold ${width * 0.07}px Arial, sans-serif`;
  pen.textAlign = 'center';
  pen.textBaseline = 'bottom';
  pen.strokeStyle = 'white';
  pen.lineWidth = 3;
  pen.lineJoin = 'round';
  pen.fillStyle = 'red';
  // The outline goes first, so that the fill covers its inner half.
  pen.strokeText(time, width / 2, height - 8);
  pen.fillText(time, width / 2, height - 8);
  return canvas.convertToBlob({ type: 'image/jpeg', quality });
}

self.onmessage = async ({ data, ports: [answer] }: MessageEvent<Order>) => {
  try {
    answer?.postMessage({ image: await draw(data) });
  } catch (error) {
    answer?.postMessage({ error: String(error) });
  }
};
// Sent after the handler is set; `loadWorker` waits for this message.
self.postMessage('ready');
