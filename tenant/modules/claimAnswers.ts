import { refused, rows } from '../answers';
import { perOrganisation, type Organisation } from '../organisation';

const answers = {
  'the same id': (column: string, id: number) => rows([{ [column]: id }]),
  // The work order keeps its first record, so a save under this id is a bad request.
  'a new id': (column: string, id: number) => rows([{ [column]: id + 1_000_000 }]),
  'no id': (column: string) => rows([{ [column]: null }]),
  'no row': () => rows([]),
  'a refusal': () => refused('This work order was started before'),
  'a server error': () => refused('Internal error', 500),
};

export type RepeatedClaim = keyof typeof answers;

/** What a claim answers for a work order that already has its record. Services differ in this. */
export const claimSettings = perOrganisation((): { repeated: RepeatedClaim } => ({ repeated: 'the same id' }));

export const claimAnswer = (organisation: Organisation, column: string, id: number, isRepeated: boolean) =>
  answers[isRepeated ? claimSettings(organisation).repeated : 'the same id'](column, id);
