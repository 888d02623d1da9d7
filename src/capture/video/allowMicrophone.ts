import { requestRecordingPermissionsAsync } from 'expo-audio';
import { Linking, Platform } from 'react-native';

import { alert, confirm } from '@/shell/dialogs';

const title = 'Microphone Permission';

export const requestMicrophone = () => requestRecordingPermissionsAsync().catch(() => ({ granted: false, canAskAgain: true }));

/** Asks for the microphone and explains a refusal. Offers the settings when the system no longer asks. */
export async function allowMicrophone(): Promise<boolean> {
  const { granted, canAskAgain } = await requestMicrophone();
  if (granted) return true;
  if (canAskAgain || Platform.OS === 'web') void alert(title, 'Recording needs a microphone. Allow access to it and try again.');
  else if (await confirm({ title, text: 'Allow access to your microphone', no: 'cancel', yes: 'Settings' })) await Linking.openSettings();
  return false;
}
