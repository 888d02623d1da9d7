/*
 * Checks how a camera photo is found again in the picker's cache folder when the picker has no
 * pending result. The native modules are mocked.
 */
import { recoverCameraPhoto } from './photos';

jest.mock('expo-image-picker', () => ({ getPendingResultAsync: async () => null }));
jest.mock('expo-file-system', () => {
  class File {}
  const file = (name: string, size: number, lastModified: number) =>
    Object.assign(new File(), { uri: `file:///cache/ImagePicker/${name}`, size, lastModified });
  // From 200 on, the first file is too old (100) and the second is empty, which leaves the third
  // (260).
  const folder = [file('1f-earlier.jpeg', 900, 100), file('2e-empty.jpeg', 0, 250), file('3d-taken.jpeg', 4000, 260)];
  return { Paths: {}, File, Directory: jest.fn(() => ({ exists: true, list: () => folder })) };
});

test('after the app was killed, the recovered photo is the file written since the camera opened', async () => {
  expect(await recoverCameraPhoto(200)).toEqual({ uri: 'file:///cache/ImagePicker/3d-taken.jpeg', ending: 'taken.jpeg', size: 0 });
  expect(await recoverCameraPhoto(300)).toBeUndefined();
});
