import type { Slots } from '../../shell/service';
import type { WorkOrderListParams } from '../../shell/navigation/routes';
import type { State } from '../../shell/store/initialState';
import type { WorkOrderRow } from '../../shell/store/records';
import type { Glyph } from '../../shell/widgets/Icon';

/**
 * What a tap on a card opens: the action sheet, the sheet unless another work order is in progress, or the
 * record of what was done.
 */
export type Opening = 'sheet' | 'sheetUnlessBusy' | 'record';

/** One list of the service, shown under a tab of its own. */
export type WorkOrderList = {
  id: string;
  title: string;
  /** The query that answers it. */
  kind: string;
  pageSize: number;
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
  /** Who asks, in the slots where the module's queries want it. */
  slotsFor(employee: string | null): Slots;
  /** The tabs; the list opens and reloads on the first one. */
  lists: readonly WorkOrderList[];
  /** The ids of the lists in the order in which they are loaded. */
  loadOrder: readonly string[];
  /** Column of the id by which a row is told from the others. */
  idColumn: string;
  numberColumn: string;
  cardRows: readonly CardRow[];
  /** Which work orders of which list are being worked on. */
  inProgress?: { list: string; test(row: WorkOrderRow): boolean };
  openRecord?(): void;
  /** What a finished or abandoned work order may have left in the store. */
  clears: Partial<State>;
};
