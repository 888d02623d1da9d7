import { Directory, File, Paths } from 'expo-file-system';
import * as ImagePicker from 'expo-image-picker';
import { Asset, requestPermissionsAsync } from 'expo-media-library';
import { PermissionsAndroid, Platform } from 'react-native';

import { log } from './log';

export type PickedPhoto = {
  /** Valid until `releasePhoto`. */
  uri: string;
  /** The part of the file name after its last "-", including the extension. */
  ending: string;
  /** The longer side in pixels; 0 if unknown. */
  size: number;
};

type PickerOptions = { quality: number; toAlbum?: boolean };

const request = ({ quality }: PickerOptions): ImagePicker.ImagePickerOptions => ({ mediaTypes: ['images'], quality });

const endingOf = (uri: string) => uri.split(/[-/]/).pop() ?? '';

const picked = (result: ImagePicker.ImagePickerResult): PickedPhoto | undefined => {
  const photo = result.assets?.[0];
  return photo && { uri: photo.uri, ending: endingOf(photo.uri), size: Math.max(photo.width, photo.height) };
};

/** Checks the camera permission, and asks for it if undetermined. "blocked" can only be changed in the settings. */
export async function askForCamera(): Promise<'granted' | 'refused' | 'blocked'> {
  if (Platform.OS === 'android') {
    const permission = await PermissionsAndroid.request('android.permission.CAMERA', {
      title: 'Camera Permission',
      message: 'Allow access to your camera',
      buttonNegative: 'cancel',
      buttonPositive: 'ok',
    });
    return permission === 'granted' ? 'granted' : permission === 'never_ask_again' ? 'blocked' : 'refused';
  }
  const { granted, canAskAgain } = await ImagePicker.requestCameraPermissionsAsync();
  return granted ? 'granted' : canAskAgain ? 'refused' : 'blocked';
}

/** Opens the camera. Resolves to undefined if the user cancels. */
export async function takePhoto(pickerOptions: PickerOptions): Promise<PickedPhoto | undefined> {
  const photo = picked(await ImagePicker.launchCameraAsync(request(pickerOptions)));
  if (photo && pickerOptions.toAlbum) await copyToAlbum(photo.uri);
  return photo;
}

export const choosePhoto = async (pickerOptions: PickerOptions): Promise<PickedPhoto | undefined> =>
  picked(
    await ImagePicker.launchImageLibraryAsync({
      ...request(pickerOptions),
      // Otherwise iOS hands over a HEIC file, whose extension would name the JPEG that is made of it.
      preferredAssetRepresentationMode: ImagePicker.UIImagePickerPreferredAssetRepresentationMode.Compatible,
    }),
  );

/**
 * Recovers the photo of a camera opened at `since` after Android killed the app. The picker has the result only if the
 * process survived; otherwise it is the file that the camera wrote.
 */
export async function recoverCameraPhoto(since: number): Promise<PickedPhoto | undefined> {
  const result = await ImagePicker.getPendingResultAsync();
  if (result && 'assets' in result) return picked(result);
  const folder = new Directory(Paths.cache, 'ImagePicker');
  const files = folder.exists ? folder.list() : [];
  const left = files.find((file) => file instanceof File && file.size > 0 && Number(file.lastModified) >= since);
  return left && { uri: left.uri, ending: endingOf(left.uri), size: 0 };
}

/** No-op: the picker's files are in the cache, which the OS clears. */
export const releasePhoto = (_uri: string): void => {};

async function copyToAlbum(uri: string) {
  try {
    if ((await requestPermissionsAsync(true)).granted) await Asset.create(uri);
  } catch (failure) {
    log('Not copied to the album', failure);
  }
}
