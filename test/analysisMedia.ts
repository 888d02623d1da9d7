/*
 * Supplies fixed settings for two photo lists, a signature, video and audio, typed so that the
 * lists are exactly `before` and `after`.
 */
import type { PhotoSpec } from '@/capture/photos/photoSpec';

/** The media of a breakdown analysis, as a fixture for the capture tests. */
export const analysisMedia: PhotoSpec<'before' | 'after'> = {
  form: 700,
  lists: {
    before: {
      field: 'cardnumvalue',
      code: '1',
      prefix: 'Analysis_Before_',
      // The 10 is written out here, so it has to change together with `limit`.
      text: (count) => `Take Before Picture      ${count}/10`,
      limit: 10,
      title: 'Analysis Before Images',
    },
    after: {
      field: 'cardnumvalueAfter',
      code: '2',
      prefix: 'Analysis_After_',
      text: (count) => `Take After Picture       ${count}/10 `,
      limit: 10,
      title: 'Analysis After Images',
    },
  },
  signatures: { 3: '1' },
  video: 'GetAnaVideo',
  audio: 'GetAudio',
};
