import { choosePhoto } from '@/platform/photos';

import { press } from '../phone';

jest.mock('@/platform/photos', () => ({
  askForCamera: async () => 'granted',
  choosePhoto: jest.fn(),
  photoLeftBehind: async () => undefined,
  releasePhoto: () => {},
}));
jest.mock('@/platform/stampPhoto', () => ({ stampPhoto: async (uri: string) => btoa(uri) }));

/** Adds a gallery photo, whose content is its file name, to the strip with this heading. Import this file before the app's screens. */
export async function addPhoto(strip: string, ending: string): Promise<void> {
  jest.mocked(choosePhoto).mockResolvedValueOnce({ uri: ending, ending, size: 4000 });
  await press(strip);
  await press('Choose from Gallery');
}
