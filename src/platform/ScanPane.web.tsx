import { Asset } from 'expo-asset';
import { useEffect, useEffectEvent, useRef } from 'react';
import { prepareZXingModule, readBarcodes, type ReaderOptions, type ReadResult } from 'zxing-wasm/reader';

import type { ScanPaneProps } from './ScanPane';
import { wait } from './wait';

const options: ReaderOptions = {
  formats: ['QRCode', 'Code128', 'Code39', 'EAN13', 'EAN8', 'UPCA', 'ITF14'],
  maxNumberOfSymbols: 1,
};

// The decoder is bundled with the app; by default it would be fetched from a CDN.
const reader = Asset.fromModule(require('zxing-wasm/reader/zxing_reader.wasm') as number);
const loadReader = () => prepareZXingModule({ overrides: { locateFile: () => reader.uri }, fireImmediately: true });
// Preload it into the browser's cache, so that the first scan on a slow line needn't wait.
loadReader().catch(() => {});

/** The code as printed. This decoder prefixes 12-digit codes with a 0; the native ones don't. */
const printed = ({ format, text }: ReadResult) => (format === 'EAN13' ? text.replace(/^0/, '') : text);

const minPause = 40;

/** The visible part of the camera frame. */
function viewOf(video: HTMLVideoElement, context: CanvasRenderingContext2D): ImageData | undefined {
  const { videoWidth, videoHeight, clientWidth, clientHeight } = video;
  const scale = Math.max(clientWidth / videoWidth, clientHeight / videoHeight);
  const width = Math.floor(clientWidth / scale);
  const height = Math.floor(clientHeight / scale);
  if (!(width > 0 && height > 0)) return undefined;
  Object.assign(context.canvas, { width, height });
  context.drawImage(video, (videoWidth - width) / 2, (videoHeight - height) / 2, width, height, 0, 0, width, height);
  return context.getImageData(0, 0, width, height);
}

/** The web scanner. After each decode it pauses as long as the decode took, to keep the page responsive. */
export function ScanPane({ onCode, onProblem }: ScanPaneProps) {
  const picture = useRef<HTMLVideoElement>(null);
  const found = useEffectEvent(onCode);
  const reportProblem = useEffectEvent(onProblem);

  useEffect(() => {
    const video = picture.current!;
    let open = true;
    let stream: MediaStream | undefined;
    const close = () => {
      open = false;
      // Remove the listeners, or each visit leaks the screen.
      stream?.getTracks().forEach((track) => {
        track.onended = null;
        track.stop();
      });
      video.srcObject = null;
    };

    const watch = async () => {
      const loading = loadReader().then(
        () => true,
        () => false,
      );
      stream = await navigator.mediaDevices.getUserMedia({ video: { facingMode: 'environment', width: 1280, height: 720 } });
      if (!open) return close();
      // Another application may take over the camera.
      stream.getTracks().forEach((track) => (track.onended = () => reportProblem('missing')));
      video.srcObject = stream;
      const [, canRead] = await Promise.all([video.play(), loading]);
      if (open && !canRead) {
        close();
        return reportProblem('unloaded');
      }
      const context = document.createElement('canvas').getContext('2d', { willReadFrequently: true })!;
      while (open) {
        const begun = performance.now();
        const view = viewOf(video, context);
        const [code] = view ? await readBarcodes(view, options) : [];
        if (open && code) found(printed(code));
        await wait(Math.max(minPause, performance.now() - begun));
      }
    };

    watch().catch((failure: unknown) => {
      if (!open) return;
      close();
      if (!window.isSecureContext) reportProblem('insecure');
      else reportProblem((failure as Error).name === 'NotAllowedError' ? 'refused' : 'missing');
    });
    return close;
  }, []);

  return <video ref={picture} muted playsInline style={{ position: 'absolute', width: '100%', height: '100%', objectFit: 'cover' }} />;
}
