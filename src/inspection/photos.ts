/*
 * Builds the arrival, before and after photo lists from settings that are the same for the
 * inspection kinds and three values that each kind supplies per list.
 */
import type { PhotoList, PhotoSpec } from '@/capture/photos/photoSpec';

type ListName = 'arrival' | 'before' | 'after';
export type InspectionPhotos = PhotoSpec<ListName>;

/**
 * The limit of 10 is also written into the three counter texts below, so all must change together.
 */
const common = { limit: 10, bothSources: true };

/** The three photo lists of an inspection. The kinds differ only in their store fields, picture codes and file names. */
export const photoLists = ({ arrival, before, after }: Record<ListName, Pick<PhotoList, 'field' | 'code' | 'prefix'>>) =>
  ({
    arrival: {
      ...common,
      ...arrival,
      // The count comes from the caller, so with 3 photos this reads 3/10.
      text: (count) => `Arrived At Site Picture ${count}/10 `,
      title: 'Arrived At Site Images',
      removeTitle: 'Remove Before Image',
    },
    before: {
      ...common,
      ...before,
      // This list alone sets detailed, for both camera and library.
      text: (count) => `Take Before Picture ${count}/10 `,
      title: 'Before Images',
      removeTitle: 'Remove Before Image',
      detailed: ['camera', 'library'],
    },
    after: {
      ...common,
      ...after,
      text: (count) => `Take After Picture       ${count}/10 `,
      title: 'After Images',
      removeTitle: 'Remove After Image',
    },
  }) satisfies InspectionPhotos['lists'];
