import type { WorkOrderListParams } from '@/shell/navigation/routes';
import type { SelectPath, Slots } from '@/shell/service';
import type { WorkOrderRow } from '@/shell/store/records';
import type { Glyph } from '@/shell/widgets/Icon';

/** What a tap on a card opens: the action sheet, the sheet unless another work order is in progress, or the closed record. */
export type Opening = 'sheet' | 'sheetUnlessBusy' | 'record' | 'nothing';

export type Day = 'Today' | 'Pending' | 'Upcoming';

/** One list of the service, shown under a tab of its own. */
export type WorkOrderList = {
  id: string;
  title: string;
  /** The day under which a scheduled list is grouped. */
  day?: Day;
  /** The list's query kind, and its search query if different. */
  kind: string;
  searchKind?: string;
  pageSize: number;
  heading?: string;
  /** Overrides the module's card rows. */
  cardRows?: readonly CardRow[];
  /** Only the part of a card below its number can be tapped. */
  tappedBelowNumber?: true;
  badge(row: WorkOrderRow): string;
  opens(row: WorkOrderRow): Opening;
  /** Splits the rows into sub-tabs. The tab opens on the first one. */
  halves?: readonly { id: string; title: string; holds(row: WorkOrderRow): boolean }[];
  emptyMessage?: string;
  /** Keeps the current rows when a response is empty. */
  keepsRows?: boolean;
};

export type CardRow = { icon: Glyph; title: string; column: string };

/** The configuration of one module's work-order lists. */
export type WorkOrderListDefinition = {
  statusid: WorkOrderListParams['statusid'];
  title: string;
  path?: SelectPath;
  /** Puts the employee id into this module's request slots. */
  slotsFor(employee: string | null): Slots;
  lists: readonly WorkOrderList[];
  /** The id of the list shown first, for each day that has it. */
  start: string;
  /** For lists grouped by day: the store field with the selected day. The dashboard also writes it. */
  dayField?: 'PPMTodayWO' | 'FATodayWO';
  /** The field whose change reloads the lists. */
  reloadOn: 'WorkOrderReloaded' | 'CCMComplaintReload';
  /** The ids of the lists in the order in which they are loaded. */
  loadOrder: readonly string[];
  idColumn: string;
  numberColumn: string;
  cardRows: readonly CardRow[];
  /** How to recognise work in progress, and the column with the number shown to the user. */
  inProgress?: { test(row: WorkOrderRow): boolean; numberColumn: string };
  openRecord?(row: WorkOrderRow): void;
};
