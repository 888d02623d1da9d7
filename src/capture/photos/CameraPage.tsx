import { CameraView, type CameraCapturedPicture } from 'expo-camera';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import type { PickedPhoto } from '@/platform/photos';
import { wait } from '@/platform/wait';
import { showToast, useBackKey } from '@/shell/dialogs';
import { useBusy } from '@/shell/hooks/useBusy';
import { ink, space } from '@/shell/theme/look';
import { ActionBar } from '@/shell/widgets/ActionBar';
import { AppText } from '@/shell/widgets/AppText';
import { Button } from '@/shell/widgets/Button';
import { Layer } from '@/shell/widgets/Layers';

/** The browser's full-screen camera. It closes with a photo, or without one when cancelled. */
export function CameraPage({ onClose }: { onClose(photo?: PickedPhoto): void }) {
  const camera = useRef<CameraView>(null);
  const [state, setState] = useState<'starting' | 'ready' | 'failed'>('starting');
  const [busy, run] = useBusy();
  useBackKey(() => onClose());

  // A browser reports the camera as ready before it has the first frame, so an early tap waits for that.
  const takePicture = async (retries = 10): Promise<CameraCapturedPicture | undefined> => {
    const photo = await camera.current?.takePictureAsync({ imageType: 'jpg', quality: 0.9 }).catch(() => undefined);
    if (photo || retries === 0 || !camera.current) return photo;
    await wait(300);
    return takePicture(retries - 1);
  };

  const shoot = () =>
    run(async () => {
      const photo = await takePicture();
      if (photo) onClose({ uri: photo.uri, ending: `${Date.now()}.jpg`, size: Math.max(photo.width, photo.height) });
      else if (camera.current) showToast('The camera is not ready yet. Please try again.');
    });

  return (
    <Layer label="Camera" style={styles.page}>
      <View style={styles.view}>
        {state === 'failed' ? (
          <AppText kind="input" color="white" role="alert" style={styles.message}>
            The camera can’t be used. Allow it in the browser, or choose a photo from the gallery.
          </AppText>
        ) : (
          <CameraView
            ref={camera}
            style={styles.view}
            facing="back"
            onMountError={() => setState('failed')}
            onCameraReady={() => setState((now) => (now === 'failed' ? now : 'ready'))}
          />
        )}
      </View>
      <ActionBar>
        <Button title="Cancel" kind="neutral" onPress={() => onClose()} />
        {state !== 'failed' && <Button title="Take Photo" busy={busy} disabled={state !== 'ready'} onPress={shoot} />}
      </ActionBar>
    </Layer>
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: ink.text },
  view: { flex: 1, justifyContent: 'center' },
  message: { textAlign: 'center', padding: space.dialog },
});
