/*
 * Describes as data which photos, signatures, video and audio note belong to each stage, and
 * builds the stage's page header. The two stages share no photo or signature code, and each has
 * its own form number.
 */
import type { PhotoList, PhotoSpec } from '@/capture/photos/photoSpec';
import type { WorkOrderRow } from '@/shell/store/records';
import type { Stage } from '@/workorders/breakdownStage';

/**
 * The number is appended directly, hence the space at the end. Without a complaint number the
 * header reads 'Analysis - 0'.
 */
const titles = { analysis: 'Analysis - ', execution: 'Execution - ' };

/** The header of every page of a stage. */
export const stageTitle = (stage: Stage, row: WorkOrderRow | undefined): string => `${titles[stage]}${row?.ComplaintNo ?? '0'}`;

/**
 * Spread first into each list, so that keys written after it win.
 */
const before = { limit: 10, removeTitle: 'Remove Asset Image', toAlbum: true } satisfies Partial<PhotoList>;
const after = {
  ...before,
  // The 10 is written out here and in the other two texts, so it has to change together with
  // `limit`. Three pictures show as 3/10.
  text: (count) => `Take After Picture       ${count}/10 `,
  detailed: ['camera'],
} satisfies Partial<PhotoList>;

/** The photos, signatures, video and audio note of each stage record. */
export const stageMedia: Record<Stage, PhotoSpec<'before' | 'after'>> = {
  analysis: {
    form: 700,
    lists: {
      before: {
        ...before,
        field: 'cardnumvalue',
        code: '1',
        prefix: 'Analysis_Before_',
        text: (count) => `Take Before Picture      ${count}/10`,
        title: 'Analysis Before Images',
      },
      after: { ...after, field: 'cardnumvalueAfter', code: '2', prefix: 'Analysis_After_', title: 'Analysis After Images' },
    },
    signatures: { 3: '1', 4: '2' },
    video: 'GetAnaVideo',
    audio: 'GetAudio',
  },
  execution: {
    form: 701,
    quality: 0.1,
    lists: {
      before: {
        ...before,
        field: 'execucardnumvalue',
        code: '5',
        prefix: 'Execution_Before_',
        text: (count) => `Take Before Picture    ${count}/10`,
        title: 'Execution Before Images',
      },
      after: { ...after, field: 'execucardnumvalueAfter', code: '6', prefix: 'Execution_After_', title: 'Execution After Images' },
    },
    signatures: { 7: '10', 25: '2' },
    video: 'GetEXecuVideo',
    audio: 'GetEXecuAudio',
  },
};
