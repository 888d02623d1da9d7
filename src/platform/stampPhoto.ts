import { File } from 'expo-file-system';
import Marker, { ImageFormat, Position } from 'react-native-image-marker';

/** Output settings: the maximum longer side in pixels, and the JPEG quality from 0 to 1. */
export type OutputSettings = { side: number; quality: number };

/** Scales the photo down, then writes the time on it, and returns it as base64 JPEG. */
export async function stampPhoto(uri: string, time: string, { side, quality }: OutputSettings): Promise<string> {
  const marked = await Marker.markText({
    backgroundImage: { src: { uri } },
    watermarkTexts: [
      {
        text: time,
        position: { position: Position.bottomCenter },
        style: { color: '#FF0000', fontSizeRatio: 0.07, bold: true, italic: true, strokeStyle: { color: '#FFFFFF', width: 3 } },
      },
    ],
    maxSize: side,
    quality: Math.round(quality * 100),
    saveFormat: ImageFormat.jpg,
  });
  const path = typeof marked === 'string' ? marked : marked.uri;
  const file = new File(path.startsWith('file:') ? path : `file://${path}`);
  try {
    return await file.base64();
  } finally {
    file.delete();
  }
}
