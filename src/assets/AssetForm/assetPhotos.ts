import type { PhotoSpec } from '@/capture/photos/photoSpec';

/** An asset's pictures. New ones stay on the phone until the asset is saved. */
export const assetPhotos: PhotoSpec<'pictures'> = {
  form: 43,
  quality: 0.1,
  kept: true,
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
