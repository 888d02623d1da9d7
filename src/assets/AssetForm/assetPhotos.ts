import type { PhotoSpec } from '@/capture/photos/photoSpec';

/** The pictures of an asset of the register. New ones stay on the phone until the changed asset is saved. */
export const assetPhotos: PhotoSpec<'pictures'> = {
  form: 43,
  quality: 0.1,
  kept: {},
  lists: {
    pictures: {
      field: 'AssetDetailsValue',
      code: { camera: '1', library: '' },
      prefix: 'Asset_Images',
      text: (count) => `Add Asset Image     ${count}/3`,
      limit: 3,
      full: { tap: { alert: 'Maximum 3 Images allowed' } },
      title: 'Asset Images',
      removeTitle: 'Remove Asset Image',
      toAlbum: true,
      bothSources: true,
    },
  },
};
