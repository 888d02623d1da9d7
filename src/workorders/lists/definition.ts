import type { WorkOrderListParams } from '@/shell/navigation/routes';
import type { SelectPath, Slots } from '@/shell/service';
import type { State } from '@/shell/store/initialState';
import type { WorkOrderRow } from '@/shell/store/records';
import type { Glyph } from '@/shell/widgets/Icon';

/**
 * What a tap on a card opens: the action sheet, the sheet unless another work order of the list is in progress,
 * or the record of what was done.
 */
export type Opening = 'sheet' | 'sheetUnlessBusy' | 'record' | 'nothing';

export type Day = 'Today' | 'Pending' | 'Upcoming';

/** One list of the service, shown under a tab of its own. */
export type WorkOrderList = {
  id: string;
  title: string;
  /** Planned work orders stand under their day first. */
  day?: Day;
  /** The query that answers it, and the one that searches in it where that is another. */
  kind: string;
  searchKind?: string;
  pageSize: number;
  heading?: string;
  /** Where its cards tell something else than those of the other lists. */
  cardRows?: readonly CardRow[];
  /** Only the part of a card below its number can be tapped. */
  tappedBelowNumber?: true;
  badge(row: WorkOrderRow): string;
  opens(row: WorkOrderRow): Opening;
  /** Splits what the service answers in one list. The tab then opens on the first half. */
  halves?: readonly { id: string; title: string; holds(row: WorkOrderRow): boolean }[];
  /** What the user is told when an answer has no rows. */
  emptyMessage?: string;
  /** An answer without rows leaves the rows that were there. */
  keepsRows?: boolean;
};

export type CardRow = { icon: Glyph; title: string; column: string };

/** Everything in which the work-order list of one module differs from those of the others. */
export type WorkOrderListDefinition = {
  statusid: WorkOrderListParams['statusid'];
  title: string;
  path?: SelectPath;
  /** Who asks, in the slots where the module's queries want it. */
  slotsFor(employee: string | null): Slots;
  lists: readonly WorkOrderList[];
  /** The id of the list that is on view first, under each day that has it. */
  start: string;
  /** Where the lists stand under days: the field with the day on view. The dashboard writes it too. */
  dayField?: 'PPMTodayWO' | 'FATodayWO';
  /** The field whose change reloads the lists. */
  reloadOn: 'WorkOrderReloaded' | 'CCMComplaintReload';
  /** The ids of the lists in the order in which they are loaded. */
  loadOrder: readonly string[];
  /** Column of the id by which a row is told from the others. */
  idColumn: string;
  numberColumn: string;
  cardRows: readonly CardRow[];
  /** Which work orders are being worked on, and the column with the number by which the user is told. */
  inProgress?: { test(row: WorkOrderRow): boolean; numberColumn: string };
  openRecord?(): void;
  /** What a finished or abandoned work order may have left in the store. */
  clears: Partial<State>;
};
