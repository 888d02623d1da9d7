import { Directory, File, Paths } from 'expo-file-system';
import * as ImagePicker from 'expo-image-picker';
import { Asset, requestPermissionsAsync } from 'expo-media-library';
import { PermissionsAndroid, Platform } from 'react-native';

import { log } from './log';

export type PickedPhoto = {
  /** Where the picture can be read until `releasePhoto`. */
  uri: string;
  /** How the file's own name ends: what follows its last "-", with the ending that says its kind. */
  ending: string;
  /** The longer side in pixels; 0 when it isn't known. */
  size: number;
};

type PickerOptions = { quality: number; toAlbum?: boolean };

const request = ({ quality }: PickerOptions): ImagePicker.ImagePickerOptions => ({ mediaTypes: ['images'], quality });

const endingOf = (uri: string) => uri.split(/[-/]/).pop() ?? '';

const picked = (result: ImagePicker.ImagePickerResult): PickedPhoto | undefined => {
  const photo = result.assets?.[0];
  return photo && { uri: photo.uri, ending: endingOf(photo.uri), size: Math.max(photo.width, photo.height) };
};

/** Whether the app may use the camera; asks the user where that is still open. "blocked" can only be changed in the settings. */
export async function askForCamera(): Promise<'granted' | 'refused' | 'blocked'> {
  if (Platform.OS === 'android') {
    const said = await PermissionsAndroid.request('android.permission.CAMERA', {
      title: 'Camera Permission',
      message: 'Allow access to your camera',
      buttonNegative: 'cancel',
      buttonPositive: 'ok',
    });
    return said === 'granted' ? 'granted' : said === 'never_ask_again' ? 'blocked' : 'refused';
  }
  const { granted, canAskAgain } = await ImagePicker.requestCameraPermissionsAsync();
  return granted ? 'granted' : canAskAgain ? 'refused' : 'blocked';
}

/** Opens the camera; nothing when the user leaves it without a picture. */
export async function takePhoto(wishes: PickerOptions): Promise<PickedPhoto | undefined> {
  const photo = picked(await ImagePicker.launchCameraAsync(request(wishes)));
  if (photo && wishes.toAlbum) await copyToAlbum(photo.uri);
  return photo;
}

export const choosePhoto = async (wishes: PickerOptions): Promise<PickedPhoto | undefined> =>
  picked(await ImagePicker.launchImageLibraryAsync(request(wishes)));

/**
 * The picture of a camera that was opened at the time `since` and was still open when Android ended the app. The
 * picker knows of it only when the app's process went on; else it is the file that the camera has filled.
 */
export async function photoLeftBehind(since: number): Promise<PickedPhoto | undefined> {
  const result = await ImagePicker.getPendingResultAsync();
  if (result && 'assets' in result) return picked(result);
  const folder = new Directory(Paths.cache, 'ImagePicker');
  const files = folder.exists ? folder.list() : [];
  const left = files.find((file) => file instanceof File && file.size > 0 && Number(file.lastModified) >= since);
  return left && { uri: left.uri, ending: endingOf(left.uri), size: 0 };
}

/** The picker's files lie in the cache, which the phone empties by itself. */
export const releasePhoto = (_uri: string): void => {};

async function copyToAlbum(uri: string) {
  try {
    if ((await requestPermissionsAsync(true)).granted) await Asset.create(uri);
  } catch (failure) {
    log('Not copied to the album', failure);
  }
}
