import { CameraView } from 'expo-camera';
import { useImperativeHandle, useRef, type Ref } from 'react';
import { StyleSheet } from 'react-native';

/** `ending` is the part of the file's name after its last "-", with the extension. */
export type RecordedVideo = { uri: string; ending: string };

export type VideoPaneHandle = {
  /** Resolves when the time is up or `stop` is called; with undefined if nothing was recorded. */
  record(seconds: number): Promise<RecordedVideo | undefined>;
  stop(): void;
};

export type VideoPaneProps = { ref: Ref<VideoPaneHandle>; onReady(): void; onFailure(): void };

/** A camera preview that records low-quality video. Camera and microphone must be allowed first. */
export function VideoPane({ ref, onReady, onFailure }: VideoPaneProps) {
  const camera = useRef<CameraView>(null);
  useImperativeHandle(ref, () => ({
    record: async (seconds) => {
      // Without a codec, iPhones record HEVC, which many browsers can't play.
      const video = await camera.current?.recordAsync({ maxDuration: seconds, codec: 'avc1' });
      return video && { uri: video.uri, ending: video.uri.split(/[-/]/).pop() ?? '' };
    },
    stop: () => camera.current?.stopRecording(),
  }));
  return <CameraView ref={camera} style={styles.pane} mode="video" videoQuality="480p" onCameraReady={onReady} onMountError={onFailure} />;
}

const styles = StyleSheet.create({ pane: { flex: 1 } });
