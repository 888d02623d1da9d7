import type { Value } from '../records';

/** A yes/no question for the occupant of a breakdown, with its answer: 1 is "Yes". */
export type OccupantQuestionRow = { OccupantQuestName: string | null; IsOccupantQuest: 0 | 1; [column: string]: Value };
