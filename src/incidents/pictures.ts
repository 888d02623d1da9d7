/*
 * Describes the incident's photos and signature to the capture code, and converts the stored
 * pictures into the media that are uploaded. The conversion needs the incident's id as owner, so
 * it can run only after the incident is saved. Photos and signature of one incident carry the same
 * form number and time.
 */
import type { Medium } from '@/capture/media/mediaStore';
import type { PhotoSpec } from '@/capture/photos/photoSpec';
import type { Drawing } from '@/capture/signature/signature';
import type { Id, NewPhoto, SignatureRecord } from '@/shell/store/records';

const form = 828;

/** Photos and signature stay on the phone until the incident has an id. */
export const incidentPhotos: PhotoSpec<'incident'> = {
  form,
  kept: true,
  lists: {
    incident: {
      field: 'Incidentimages',
      code: '25',
      prefix: 'After_',
      text: (count) => `Take Picture       ${count}/ 5 `,
      limit: 5,
      title: 'Incident Images',
      chooser: { title: 'Take Picture', camera: 'Capture', library: 'Select Photo' },
      bothSources: true,
    },
  },
};

export const technicianSignature: Drawing = { value: '3', param: 'Tech', ImgCode: '26', ModFormID: form };

/**
 * Only the photo at index 0 is marked as first, which makes it the default picture in its record.
 * The order of the list therefore matters, and an empty list gives no media.
 */
export const photoMedia = (photos: readonly NewPhoto[], owner: Id, time: string): Medium[] =>
  photos.map(({ ImgCode, filename, ImgPath }, index) => ({
    kind: 'image',
    code: ImgCode,
    name: filename,
    source: ImgPath,
    first: index === 0,
    owner,
    form,
    time,
  }));

/**
 * Leaves `first` unset, so a signature never becomes the default picture, even if the incident has
 * no photos.
 */
export const signatureMedium = ({ ImgCode, signname, base64 }: SignatureRecord, owner: Id, time: string): Medium => ({
  kind: 'sign',
  code: ImgCode,
  name: signname,
  source: base64,
  owner,
  form,
  time,
});
