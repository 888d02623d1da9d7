import { File, Paths } from 'expo-file-system';
import { PermissionsAndroid, Platform } from 'react-native';
import BlobUtil from 'react-native-blob-util';

const isOldAndroid = () => Platform.OS === 'android' && Platform.Version < 29;

/** Up to Android 9 the download folder needs a permission. Newer versions need none, and refuse the request for it. */
export const mayDownload = async (): Promise<boolean> =>
  !isOldAndroid() || (await PermissionsAndroid.request('android.permission.WRITE_EXTERNAL_STORAGE')) === 'granted';

/**
 * Saves a file: to the download folder on Android, to the documents folder on iOS, which then previews it. Rejects on failure.
 * Resolves with false if iOS can't preview it, so that the user has to look for it in the Files app.
 */
export async function download(url: string, fileName: string): Promise<boolean> {
  if (Platform.OS === 'ios') {
    const file = await File.downloadFileAsync(url, new File(Paths.document, fileName), { idempotent: true });
    // The promise is missing in its type.
    return Promise.resolve(BlobUtil.ios.presentPreview(decodeURIComponent(file.uri.replace('file://', '')))).then(
      () => true,
      () => false,
    );
  }
  // Old versions ignore `storeInDownloads`.
  const target = isOldAndroid() ? { path: `${BlobUtil.fs.dirs.LegacyDownloadDir}/${fileName}` } : { storeInDownloads: true };
  const addAndroidDownloads = { useDownloadManager: true, notification: true, mediaScannable: true, title: fileName, ...target };
  await BlobUtil.config({ addAndroidDownloads }).fetch('GET', url);
  return true;
}
