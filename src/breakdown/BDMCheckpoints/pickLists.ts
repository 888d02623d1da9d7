/*
 * Describes the dialog's pick lists as data and turns service rows into picks. The same choice has
 * different column names in a search result and in a stored record, so pickedFrom takes the
 * columns as an argument and serves both.
 */
import type { Id } from '@/shell/store/records';
import type { ChecklistRow } from '@/shell/store/rows/checklist';

/** The three lists of the check point dialog: how each is searched, and under which columns its stored pick comes back. */
export const pickLists = [
  {
    field: 'correction',
    label: 'Correction',
    title: 'Correction',
    placeholder: 'Select Correction',
    kind: 'CCMCHECKCORRECTID',
    option: { id: 'CCMCheckCorrectIDPK', name: 'CCMCheckCorrectName' },
    stored: { id: 'CCMCheckCorrectID', name: 'CorrectionName' },
  },
  {
    field: 'actionTaken',
    label: 'Action Taken',
    title: 'ActionTaken',
    placeholder: 'Select Action Taken',
    kind: 'CCMCHECKACTIONTAKID',
    option: { id: 'CCMCheckActionTakIDPK', name: 'CCMCheckActionTakName' },
    stored: { id: 'CCMCheckActionTakID', name: 'ActionTakenName' },
  },
  {
    field: 'condition',
    label: 'Condition',
    title: 'Condition',
    placeholder: 'Select Condition',
    kind: 'CCMCHECKCONDID',
    option: { id: 'CCMCheckCondIDPK', name: 'CCMCheckCondName' },
    stored: { id: 'CCMCheckCondID', name: 'ConditionName' },
  },
] as const;

export type Picked = { id: Id | null; name: string };
/**
 * A missing key means that the user has not touched that list, which is not the same as a pick
 * whose id is null.
 */
export type Picks = Partial<Record<(typeof pickLists)[number]['field'], Picked>>;

/**
 * A missing row or column gives a null id and an empty name. An id of 0 is kept, because ??
 * replaces null and undefined only.
 */
export const pickedFrom = (row: ChecklistRow | undefined, columns: { id: string; name: string }): Picked => ({
  id: (row?.[columns.id] ?? null) as Id | null,
  name: String(row?.[columns.name] ?? ''),
});

/**
 * Fills in all three keys even without details, so spread it before the user's picks, never after.
 * A row with CCMCheckCondID 53 and ConditionName "Corroded" gives that condition and two empty
 * picks.
 */
export const storedPicks = (details: ChecklistRow | undefined): Picks =>
  Object.fromEntries(pickLists.map(({ field, stored }) => [field, pickedFrom(details, stored)]));
