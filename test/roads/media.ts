import { screen } from '@testing-library/react-native';

import type { uploadFile } from '@/platform/upload';

import { retryUntil } from '../badConnection';
import { button } from '../controls';
import { press } from '../phone';

// In these stand-ins for the phone's files, the content of a file is its own URI.
jest.mock('@/platform/files', () => ({ readBase64: async (uri: string) => btoa(uri) }));
jest.mock('@/platform/stampPhoto', () => ({ stampPhoto: async (uri: string) => btoa(uri) }));
jest.mock('@/platform/photos', () => ({
  askForCamera: async () => 'granted',
  choosePhoto: async () => mockPicked,
  takePhoto: async () => mockPicked,
  releasePhoto: () => {},
}));
jest.mock('@/platform/upload', () => ({ uploadFile: (...request: Parameters<typeof uploadFile>) => mockUpload(...request) }));

let mockPicked = { uri: '', ending: '', size: 0 };

const mockUpload: typeof uploadFile = async ({ url, file, info, signal }) => {
  const body = [
    ['--part', `Content-Disposition: form-data; name="files"; filename="${file.name}"`, `Content-Type: ${file.type}`, '', file.uri],
    ['--part', 'Content-Disposition: form-data; name="info"', '', info],
    ['--part--', ''],
  ];
  const headers = { 'Content-Type': 'multipart/form-data; boundary=part' };
  const response = await fetch(url, { method: 'POST', headers, body: body.flat().join('\r\n'), signal });
  return { status: response.status, body: await response.text() };
};

/** Picks a photo from the gallery for the strip with this heading. */
export async function pickPhoto(strip: string, fileName: string, content = fileName, source = 'Choose from Gallery'): Promise<void> {
  mockPicked = { uri: content, ending: fileName, size: 4000 };
  await press(strip);
  await press(source);
}

/** Takes a photo with a button that opens the camera directly. */
export async function takePhoto(name: string, fileName: string): Promise<void> {
  mockPicked = { uri: fileName, ending: fileName, size: 4000 };
  await press(name);
}

/** Adds a photo and retries until it is saved. `tile` is its label, such as "Analysis Before Images 1". */
export const addPhoto = (strip: string, tile: string, fileName = 'photo.jpeg', content = fileName): Promise<void> =>
  retryUntil(
    (attempt) => (attempt === 0 ? pickPhoto(strip, fileName, content) : press(`${tile} is not saved. Try again`)),
    () => button(`Remove ${tile}`) && !button(`${tile} is not saved. Try again`),
  );

export async function recordVideo(): Promise<void> {
  await press('Take Video: 0/1');
  await press('Record');
  await press('Stop');
}

/** Records a video and retries until it is saved. */
export const addVideo = (): Promise<void> =>
  retryUntil(
    (attempt) => (attempt === 0 ? recordVideo() : press('Save the video again')),
    () => button('View Video: 1/1'),
  );

export async function recordAudio(): Promise<void> {
  await press('Record Audio: 0/1');
  await press('Record');
  await press('Stop');
  await screen.findByRole('button', { name: 'Play' });
  await press('Save');
}

/** Records an audio note and retries until it is saved. */
export async function addAudio(): Promise<void> {
  await retryUntil(
    (attempt) => (attempt === 0 ? recordAudio() : press('Save the audio again')),
    () => screen.queryByText('Audio Added successfully.') ?? button('Play Audio: 1/1'),
  );
  if (button('OK')) await press('OK');
}
