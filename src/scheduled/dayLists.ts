import { unfinishedUpload, type WorkName } from '@/capture/currentWork/work';
import { sameId } from '@/shell/store/compare';
import type { Id, WorkOrderRow } from '@/shell/store/records';
import { reopenUpload, type UploadRoute } from '@/steps/upload/reopenUpload';
import type { CardRow, Opening, WorkOrderList, WorkOrderListDefinition } from '@/workorders/lists/definition';

type ListId = 'all' | 'open' | 'closed' | 'standby' | 'pending' | 'upcoming';

type Values = Pick<WorkOrderListDefinition, 'statusid' | 'title' | 'idColumn' | 'numberColumn' | 'cardRows' | 'inProgress'> & {
  kinds: Record<ListId, string>;
  /** For the lists that are searched with another query. */
  searchKinds?: Partial<Record<ListId, string>>;
  /** Reads "CLOSED" in a work order that can't be opened. */
  statusColumn?: string;
  /** For the lists whose cards differ from `cardRows`. */
  cardRowsOf?: Partial<Record<ListId, readonly CardRow[]>>;
  /** The module of the current work (`useWork`), and its upload page. */
  upload: { module: string; route: UploadRoute };
  /** The badge in the lists that mix statuses: All and Pending. */
  badge(row: WorkOrderRow): string;
};

const stage = { open: 3, inProgress: 5, standby: 6 };

export function badgeByStage({ PPMStageID }: WorkOrderRow): string {
  if (sameId(PPMStageID, stage.open) || sameId(PPMStageID, stage.inProgress)) return 'Open';
  return sameId(PPMStageID, stage.standby) ? 'Stand By' : 'Closed';
}

/** For the modules that allow only one work order in progress at a time. */
export const oneInProgress: Values['inProgress'] = { test: (row) => sameId(row.PPMStageID, stage.inProgress), numberColumn: 'WorkOrder' };

/** The six lists of a scheduled module: four under Today, then Pending and Upcoming. */
export function dayLists(module: Values): WorkOrderListDefinition {
  const { kinds, searchKinds = {}, statusColumn = 'PPMStatus', cardRowsOf = {}, upload, badge, ...values } = module;
  const nameOf = (row: WorkOrderRow): WorkName => ({ module: upload.module, key: row[values.idColumn] as Id });
  /** A closed work order whose own upload is unfinished leads back to it. */
  const closed = (row: WorkOrderRow): Opening => (unfinishedUpload(nameOf(row)) ? 'record' : 'nothing');
  const unlessClosed = (opening: Opening) => (row: WorkOrderRow) => (row[statusColumn] === 'CLOSED' ? closed(row) : opening);
  const lists: readonly (Omit<WorkOrderList, 'kind' | 'pageSize'> & { id: ListId })[] = [
    { id: 'all', title: 'All', day: 'Today', badge, opens: unlessClosed('sheet') },
    { id: 'open', title: 'Open', day: 'Today', heading: 'Today Workorders', badge: () => 'Open', opens: unlessClosed('sheetUnlessBusy') },
    { id: 'closed', title: 'Close', day: 'Today', badge: () => 'Closed', opens: closed },
    { id: 'standby', title: 'stand by', day: 'Today', badge: () => 'Stand By', opens: unlessClosed('sheet') },
    { id: 'pending', title: 'Pending', day: 'Pending', heading: 'Pending Workorders', badge, opens: unlessClosed('sheetUnlessBusy') },
    { id: 'upcoming', title: 'Upcoming', day: 'Upcoming', heading: 'Upcoming Workorders', badge: () => 'Open', opens: () => 'nothing' },
  ];
  return {
    ...values,
    slotsFor: (employee) => ({ p1: employee }),
    lists: lists.map((list) => ({
      ...list,
      kind: kinds[list.id],
      searchKind: searchKinds[list.id],
      pageSize: 10,
      cardRows: cardRowsOf[list.id],
    })),
    start: 'open',
    dayField: 'PPMTodayWO',
    reloadOn: 'WorkOrderReloaded',
    loadOrder: ['open', 'standby', 'closed', 'all', 'pending', 'upcoming'],
    openRecord: (row) => void reopenUpload(nameOf(row), upload.route),
  };
}
