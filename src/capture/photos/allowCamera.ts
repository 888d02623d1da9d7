import { Linking } from 'react-native';

import { askForCamera } from '@/platform/photos';
import { confirm } from '@/shell/dialogs';

/** Whether the camera may be used. Where the phone itself doesn't ask any more, shows the way to its settings. */
export async function allowCamera(): Promise<boolean> {
  const said = await askForCamera();
  if (said !== 'blocked') return said === 'granted';
  const opens = await confirm({ title: 'Camera Permission', text: 'Allow access to your camera', no: 'cancel', yes: 'Settings' });
  if (opens) await Linking.openSettings();
  return false;
}
