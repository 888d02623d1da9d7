import { useEffect, useEffectEvent, useImperativeHandle, useRef } from 'react';

import type { RecordedVideo, VideoPaneProps } from './VideoPane';

// H.264 first: Chromium's plain "video/mp4" is VP9, which not every phone plays.
const types = ['video/mp4;codecs=avc1.42E01E,mp4a.40.2', 'video/mp4;codecs=avc1.42E01E,opus', 'video/mp4', 'video/webm'];

const openCamera = async () => navigator.mediaDevices.getUserMedia({ audio: true, video: { facingMode: 'environment' } });
const release = (stream: MediaStream | undefined) => stream?.getTracks().forEach((track) => track.stop());

function finished(recorder: MediaRecorder): Promise<RecordedVideo | undefined> {
  return new Promise((resolve) => {
    recorder.onerror = () => resolve(undefined);
    recorder.ondataavailable = ({ data }) => {
      if (data.size === 0) return resolve(undefined);
      const uri = URL.createObjectURL(data);
      resolve({ uri, ending: `${uri.split('-').pop()}.${data.type.includes('webm') ? 'webm' : 'mp4'}` });
    };
  });
}

/** Records with MediaRecorder, because expo-camera cannot record in a browser. */
export function VideoPane({ ref, onReady, onFailure }: VideoPaneProps) {
  const preview = useRef<HTMLVideoElement>(null);
  const stream = useRef<MediaStream>(undefined);
  const recorder = useRef<MediaRecorder>(undefined);
  const fail = useEffectEvent(onFailure);

  useEffect(() => {
    let mounted = true;
    openCamera().then(
      (opened) => {
        if (!mounted || !preview.current) return release(opened);
        stream.current = opened;
        preview.current.srcObject = opened;
      },
      () => mounted && fail(),
    );
    return () => {
      mounted = false;
      release(stream.current);
    };
  }, []);

  useImperativeHandle(ref, () => ({
    record: async (seconds) => {
      if (!stream.current) return undefined;
      const mimeType = types.find((type) => MediaRecorder.isTypeSupported(type));
      const started = new MediaRecorder(stream.current, { mimeType, videoBitsPerSecond: 1_000_000 });
      recorder.current = started;
      started.start();
      const limit = setTimeout(() => started.stop(), seconds * 1000);
      return finished(started).finally(() => clearTimeout(limit));
    },
    stop: () => recorder.current?.stop(),
  }));

  return <video ref={preview} autoPlay muted playsInline onLoadedData={onReady} style={{ flex: 1, minHeight: 0, objectFit: 'cover' }} />;
}
