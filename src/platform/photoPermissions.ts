import { PermissionsAndroid, Platform } from 'react-native';

import { log } from './log';

/** Asks Android for the camera and the gallery ahead of their first use. Nothing depends on the outcome. */
export async function RequestCameraPermission(): Promise<void> {
  if (Platform.OS !== 'android') return;
  try {
    log(
      'Photo permissions',
      await PermissionsAndroid.requestMultiple(['android.permission.CAMERA', 'android.permission.READ_EXTERNAL_STORAGE']),
    );
  } catch (failure) {
    log('Photo permissions not requested', failure);
  }
}
