import * as ImagePicker from 'expo-image-picker';

import type * as Phone from './photos';

export type { PickedPhoto } from './photos';

const endings: Record<string, string> = { 'image/png': 'png', 'image/webp': 'webp', 'image/gif': 'gif' };

/** The web has no system camera: `useCamera` renders one in the page. */
export const choosePhoto: typeof Phone.choosePhoto = async () => {
  const { assets } = await ImagePicker.launchImageLibraryAsync({ mediaTypes: ['images'] });
  const photo = assets?.[0];
  if (!photo) return undefined;
  const ending = `${photo.uri.split('-').pop()}.${endings[photo.mimeType ?? ''] ?? 'jpg'}`;
  return { uri: photo.uri, ending, size: Math.max(photo.width, photo.height) };
};

/** The browser prompts when the camera starts. */
export const askForCamera: typeof Phone.askForCamera = async () => 'granted';

export const recoverCameraPhoto: typeof Phone.recoverCameraPhoto = async () => undefined;

export const releasePhoto: typeof Phone.releasePhoto = (uri) => URL.revokeObjectURL(uri);
