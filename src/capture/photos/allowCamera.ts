import { Linking } from 'react-native';

import { askForCamera } from '@/platform/photos';
import { confirm } from '@/shell/dialogs';

/** Asks for the camera. Offers the settings when the system no longer asks. */
export async function allowCamera(): Promise<boolean> {
  const permission = await askForCamera();
  if (permission !== 'blocked') return permission === 'granted';
  const wantsSettings = await confirm({ title: 'Camera Permission', text: 'Allow access to your camera', no: 'cancel', yes: 'Settings' });
  if (wantsSettings) await Linking.openSettings();
  return false;
}
