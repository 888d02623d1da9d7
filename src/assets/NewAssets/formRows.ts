/*
 * Describes the choice rows of the form as data and finds the first entry that is still missing.
 * The form draws both lists in their order and the check walks them in the same order, so moving a
 * row changes the two together.
 */
import type { Refusal } from '@/shell/dialogs';

import type { Choices, Subject } from './masterData';
import { withoutWhiteSpace } from './newAssetRecord';

export type FormRow = {
  subject: Subject;
  label: string;
  /** The message while nothing is chosen. */
  missing: string;
  /** What its clear button empties besides the row itself. */
  alsoClears?: Subject;
};

/**
 * Clearing Division also empties Discipline, but not the other way round. Make and Model empty
 * each other.
 */
export const primaryRows: readonly FormRow[] = [
  { subject: 'Division', label: 'Division', missing: 'Please select the Division', alsoClears: 'Discipline' },
  { subject: 'Discipline', label: 'Discipline', missing: 'Please select the Discipline' },
  { subject: 'Priority', label: 'Priority', missing: 'Please select the Priority  ' },
  { subject: 'Condition', label: 'Condition', missing: 'Please select the Asset Condition' },
  { subject: 'Status', label: 'Status', missing: 'Please select the Asset Status' },
  { subject: 'Make', label: 'Make', missing: 'Please select the Make', alsoClears: 'Model' },
  { subject: 'Model', label: 'Model', missing: 'Please select the Model', alsoClears: 'Make' },
];

export const locationRows: readonly FormRow[] = [
  { subject: 'Locality', label: 'Location', missing: 'Please select the Location' },
  { subject: 'Building', label: 'Building', missing: 'Please select the Building' },
  { subject: 'Floor', label: 'Floor', missing: 'Please select the Floor' },
  { subject: 'Spot', label: 'Spot', missing: 'Please select the Spot' },
];

/** For the first missing entry, from the top of the form. */
export function firstMissing(name: string, choices: Choices): Refusal | undefined {
  // Judged without white space, so a name of blanks alone counts as missing.
  if (withoutWhiteSpace(name) === '') return ['name', 'Please enter the Equipment Name'];
  // A row counts as chosen by its name field, not by its id. With only Division and Discipline
  // chosen, the result is `Priority` with its message.
  const row = [...primaryRows, ...locationRows].find(({ subject }) => !choices[`${subject}Name`]);
  return row && [row.subject, row.missing];
}
