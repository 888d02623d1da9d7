/*
 * Records one short video full screen and hands it to the caller through `onClose`. One state
 * drives both the picture area and the buttons: it goes from starting to ready to recording, and a
 * failure leads to a message from which "Try again" starts over. The recording's result comes back
 * only through the promise awaited in `record`, so Stop just tells the pane to end and closes
 * nothing itself.
 */
import { useEffect, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { VideoPane, type RecordedVideo, type VideoPaneHandle } from '@/platform/VideoPane';
import { useBackKey } from '@/shell/dialogs';
import { useIsMounted } from '@/shell/hooks/useIsMounted';
import { ink, radius, space } from '@/shell/theme/look';
import { ActionBar } from '@/shell/widgets/ActionBar';
import { AppText } from '@/shell/widgets/AppText';
import { Button } from '@/shell/widgets/Button';
import { Layer } from '@/shell/widgets/Layers';

const maxSeconds = 10;

/** The full-screen video camera. It closes with a video, or without one when cancelled. */
export function VideoCamera({ onClose }: { onClose(video?: RecordedVideo): void }) {
  const pane = useRef<VideoPaneHandle>(null);
  const [state, setState] = useState<'starting' | 'ready' | 'recording' | 'failed'>('starting');
  const isMounted = useIsMounted();
  useBackKey(() => onClose());

  // A rejected recording and a missing pane both give undefined, which shows the failure message.
  // That message replaces the pane, so "Try again" mounts a new one and waits for its `onReady`.
  const record = async () => {
    setState('recording');
    const video = await pane.current?.record(maxSeconds).catch(() => undefined);
    // Cancel and the back key can close the camera while the recording is still pending. Without
    // this check `onClose` would run a second time, with a video the user had cancelled.
    if (!isMounted()) return;
    if (video) onClose(video);
    else setState('failed');
  };

  return (
    <Layer label="Video camera" style={styles.page}>
      <View style={styles.view}>
        {state === 'failed' ? (
          <AppText kind="input" color="white" role="alert" style={styles.message}>
            No video could be recorded. Check that the camera and the microphone are there and allowed.
          </AppText>
        ) : (
          <VideoPane
            ref={pane}
            onReady={() => setState((now) => (now === 'starting' ? 'ready' : now))}
            onFailure={() => setState('failed')}
          />
        )}
        {state === 'recording' && <Countdown />}
      </View>
      <ActionBar>
        <Button title="Cancel" kind="neutral" onPress={() => onClose()} />
        {state === 'failed' ? (
          <Button title="Try again" onPress={() => setState('starting')} />
        ) : state === 'recording' ? (
          <Button title="Stop" icon={{ name: 'stop' }} onPress={() => pane.current?.stop()} />
        ) : (
          <Button title="Record" icon={{ name: 'record' }} disabled={state !== 'ready'} onPress={() => void record()} />
        )}
      </ActionBar>
    </Layer>
  );
}

/**
 * Only displays the time; the limit itself is passed to `record`. It is mounted just while
 * recording, so each attempt counts from 10 again.
 */
function Countdown() {
  const [left, setLeft] = useState(maxSeconds);
  useEffect(() => {
    // Stops at 0, so a recording that ends late doesn't show "-1 s left".
    const timer = setInterval(() => setLeft((seconds) => Math.max(0, seconds - 1)), 1000);
    return () => clearInterval(timer);
  }, []);
  return (
    <View style={styles.countdown}>
      <AppText kind="strong" color="white">{`${left} s left`}</AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: ink.text },
  view: { flex: 1, justifyContent: 'center' },
  message: { textAlign: 'center', padding: space.dialog },
  countdown: {
    position: 'absolute',
    bottom: space.sheet,
    alignSelf: 'center',
    paddingVertical: space.pair,
    paddingHorizontal: space.sheet,
    borderRadius: radius.pill,
    backgroundColor: ink.red,
  },
});
