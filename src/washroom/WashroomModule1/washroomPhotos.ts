/*
 * Describes the two photo lists of a washroom job as plain data for the shared photo code. What
 * they have in common is spread in first, and each list then adds its own field, code and texts.
 * The limit of 5 applies to each list separately, since `PhotoGrid` compares it with the tiles of
 * one list.
 */
import type { PhotoSpec } from '@/capture/photos/photoSpec';

/**
 * The same message serves all three entries of `full` below.
 */
const full = { alert: 'Maximum number of images selected' };
const common = {
  limit: 5,
  full: { tap: full, camera: full, library: full },
  removeText: 'Do you want to remove this image?',
  chooser: { title: 'Choose Option', library: 'Gallery', camera: 'Camera' },
  libraryFirst: true,
  asksForCameraOnUse: true,
  bothSources: true,
  toAlbum: true,
};

export const washroomPhotos: PhotoSpec<'Before' | 'After'> = {
  form: 914,
  lists: {
    Before: {
      ...common,
      field: 'BeforeSelectedImage',
      code: '13',
      prefix: 'Housekeeping_Before_',
      // `PhotoGrid` passes the number of tiles, which this heading leaves out.
      text: () => 'Add Before Image',
      title: 'Before Image',
      removeTitle: 'Remove Before Image',
    },
    After: {
      ...common,
      field: 'AfterSelectedImage',
      code: '14',
      prefix: 'Housekeeping_After_',
      text: () => 'Add After Image',
      title: 'After Image',
      removeTitle: 'Remove After Image',
      detailed: ['camera', 'library'],
    },
  },
  signatures: { 21: '5' },
};
