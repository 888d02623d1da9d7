import type { Value } from '@/shell/store/records';
import type { HousekeepingJobRecord } from '@/shell/store/rows/washroom';

export const sortFields = { Spot: 'SpotName', Floor: 'FloorName', Building: 'BuildingName' } as const;
export type SortChoice = keyof typeof sortFields;

const groups = { number: 0, text: 1, empty: 2 };
const groupOf = (text: string) => (text === '' ? groups.empty : /^[+-]?(\d+\.?\d*|\.\d+)$/.test(text) ? groups.number : groups.text);

function compare(one: Value, other: Value): number {
  const [first, second] = [String(one ?? '').trim(), String(other ?? '').trim()];
  if (groupOf(first) !== groupOf(second)) return groupOf(first) - groupOf(second);
  return groupOf(first) === groups.number ? Number(first) - Number(second) : first.localeCompare(second);
}

/** A sorted copy: numbers by value, then texts in the device's collation, then jobs without a value. */
export const sortJobs = (jobs: readonly HousekeepingJobRecord[], choice: SortChoice): HousekeepingJobRecord[] =>
  [...jobs].sort((one, other) => compare(one[sortFields[choice]], other[sortFields[choice]]));
