import type { Value } from '@/shell/store/records';

import type { AssetHistoryKind } from '../requests';

export type HistoryRow = Readonly<Record<string, Value>>;

export type HistoryTable = {
  kind: AssetHistoryKind;
  title: string;
  header: readonly string[];
  /** Whether each line starts with its label. */
  hasLabels: boolean;
  /** Without the rows that it needs, a table has its lines with blank cells. */
  lines(rows: readonly HistoryRow[]): Value[][];
};

/** The service answers one row each for generated, carried out and pending; they become the columns. */
const countsTable = (kind: AssetHistoryKind, title: string, labels: readonly string[]): HistoryTable => ({
  kind,
  title,
  header: ['Name', 'Generated', 'CarriedOut', 'Pending'],
  hasLabels: true,
  lines: (rows) => labels.map((label) => [label, ...[0, 1, 2].map((index) => rows[index]?.[label.toUpperCase()])]),
});

const frequencies = ['Annual', 'HalfYearly', 'Quarterly', 'Monthly', 'BiMonthly', 'Weekly', 'Daily', 'Trimester', 'BiDaily', 'BiWeekly'];

const manPower = {
  'PPM Man Power': 'PPMMP',
  'PPM Man Hours': 'PPMMH',
  'BDM Man Power': 'BDMMP',
  'BDM Man Hours': 'BDMMH',
  'DSM Man Power': 'DSMMP',
  'DSM Man Hours': 'DSMMH',
  'Total Man Power': 'TotMP',
  'Total Man Hours': 'TotMH',
};

const costs = {
  'General Cost': 'GeneralAmount',
  'Material Cost': 'MaterialAmount',
  'Labour Cost': 'ManPowerAmount',
  'Vendor Cost': 'VendorAmount',
};

const cellsOf = (row: HistoryRow | undefined, columns: Record<string, string>) => Object.values(columns).map((column) => row?.[column]);

export const tables: readonly HistoryTable[] = [
  countsTable('ASSETPPM', 'Preventive Maintenance', frequencies),
  countsTable('ASSETBDM', 'Breakdown Maintenance', ['High', 'Medium', 'Low']),
  {
    kind: 'ASSETMANPOWER',
    title: 'Utilized Man Power And Man Hour',
    header: Object.keys(manPower),
    hasLabels: false,
    lines: (rows) => [cellsOf(rows[0], manPower)],
  },
  {
    kind: 'ASSETCOST',
    title: 'Directly & Indirectly Consumed Material And Man Power Cost',
    header: ['Name', ...Object.keys(costs)],
    hasLabels: true,
    // A single row could be either of the two, so it is not shown.
    lines: (rows) => ['BDM', 'PPM'].map((label, index) => [label, ...cellsOf(rows.length < 2 ? undefined : rows[index], costs)]),
  },
];
