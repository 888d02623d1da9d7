/*
 * Builds the definition of the work order list for the analysis or the execution stage of a
 * breakdown. The two share tabs, card rows and columns, while the `stages` table holds what
 * differs. No rows are loaded here: the callbacks judge the row they are given, and `isOfToday`
 * divides the open list into two halves.
 */
import { openRoute } from '@/shell/navigation';
import { sameId } from '@/shell/store/compare';
import type { WorkOrderRow } from '@/shell/store/records';
import { twoDigits } from '@/shell/twoDigits';
import { reopenUpload } from '@/steps/upload/reopenUpload';
import { stageNumber, type Stage } from '@/workorders/breakdownStage';
import type { CardRow, WorkOrderListDefinition } from '@/workorders/lists/definition';

/**
 * `inProgress` and `closed` are compared with a row's `CCMStageID`, so in the All list a row with
 * 6 opens as a record for `analysis`, and one with 14 for `execution`. `record` is passed to the
 * details route as its `stage`.
 */
const stages = {
  analysis: {
    title: 'Analysis Workorders',
    kinds: {
      all: 'ANALYSISDETAILSALL',
      open: 'ANALYSISDETAILS',
      closed: 'ANALYSISDETAILSCLOSE',
      standby: 'ANALYSISSTANDBYDETAILS',
    },
    inProgress: 29,
    closed: 6,
    record: 'exeopen',
    uploadPage: 'BdmAnalysisUpload',
  },
  execution: {
    title: 'Execution Workorders',
    kinds: { all: 'EXECUDETAILSALL', open: 'EXECUDETAILS', closed: 'EXECUDETAILSCLOSED', standby: 'EXECUDETAILSSTANDBY' },
    inProgress: 12,
    closed: 14,
    record: 'execlose',
    uploadPage: 'BDMExecutionUpload',
  },
} as const;

const cardRows: readonly CardRow[] = [
  { icon: { name: 'file-outline' }, title: 'Contract Code', column: 'ContractCode' },
  { icon: { name: 'file-outline' }, title: 'Contract Name', column: 'ContractName' },
  { icon: { name: 'office-building-outline' }, title: ' Building', column: 'BuildingName' },
  { icon: { name: 'map-marker-outline' }, title: 'Spot Code', column: 'SpotCode' },
  { icon: { font: 'material', name: 'my-location' }, title: 'Spot Name', column: 'SpotName' },
  { icon: { font: 'material', name: 'tab-unselected' }, title: 'Division', column: 'DivisionName' },
  { icon: { name: 'clock-alert-outline' }, title: 'Attend By', column: 'SLACCMStartDateTime' },
  { icon: { name: 'bookmark-outline' }, title: ' Priority', column: 'PriorityName' },
];

/** Whether the complaint's date is today on this phone. Avoids date-fns parsing, which is too slow for a thousand rows. */
export function isOfToday({ ComplainedDateTime }: WorkOrderRow, now = new Date()): boolean {
  // Null becomes an empty string, which splits into a single part and leaves `time` undefined.
  const [date, time] = String(ComplainedDateTime ?? '').split(' ', 2);
  // Compares text, so day and month need two digits: 5 March 2026 must read "05-03-2026".
  // `getMonth` counts from 0. A row without a full date is not of today and therefore falls under
  // Pending.
  return time !== undefined && date === `${twoDigits(now.getDate())}-${twoDigits(now.getMonth() + 1)}-${now.getFullYear()}`;
}

/**
 * Shared by the All and Open lists; the other two define no message for an empty list.
 */
const noOpenWork = 'There is No Open workorder for this user';

/** The breakdown work orders in one of their two stages. */
export function breakdownList(stage: Stage): WorkOrderListDefinition {
  const { title, kinds, inProgress, closed, record, uploadPage } = stages[stage];
  // Builds a row test for one stage code. `sameId` also matches a code that arrives as text, such
  // as "6" for 6.
  const isAt = (code: number) => (row: WorkOrderRow) => sameId(row.CCMStageID, code);
  return {
    statusid: 'Bdmlist',
    title,
    slotsFor: (employee) => ({ p2: employee, p3: String(stageNumber[stage]) }),
    lists: [
      {
        id: 'all',
        title: 'All',
        kind: kinds.all,
        pageSize: 10,
        badge: (row) => String(row.WOStatus ?? ''),
        // This list can hold rows at different stages, so the row's own code decides how it opens.
        opens: (row) => (isAt(closed)(row) ? 'record' : 'sheet'),
        emptyMessage: noOpenWork,
        keepsRows: true,
      },
      {
        id: 'open',
        title: 'Open',
        kind: kinds.open,
        // Loaded in one page: Today, Pending and work in progress are filtered on the phone.
        pageSize: 1000,
        badge: () => 'Open',
        tappedBelowNumber: true,
        opens: () => 'sheetUnlessBusy',
        emptyMessage: noOpenWork,
        halves: [
          { id: 'today', title: 'Today', holds: (row) => isOfToday(row) },
          { id: 'pending', title: 'Pending', holds: (row) => !isOfToday(row) },
        ],
      },
      { id: 'closed', title: 'Close', kind: kinds.closed, pageSize: 10, badge: () => 'Closed', opens: () => 'record' },
      { id: 'standby', title: 'Stand By', kind: kinds.standby, pageSize: 10, badge: () => 'Stand By', opens: () => 'sheet' },
    ],
    start: 'all',
    reloadOn: 'WorkOrderReloaded',
    loadOrder: ['open', 'all', 'closed', 'standby'],
    idColumn: 'ComplaintIDPK',
    numberColumn: 'ComplaintNo',
    cardRows,
    inProgress: { test: isAt(inProgress), numberColumn: 'ComplaintNo' },
    // A truthy answer from `reopenUpload` ends here; otherwise the details page opens. A row
    // without an id passes an empty key.
    openRecord: ({ ComplaintIDPK: key }) =>
      void (reopenUpload({ module: stage, key: key ?? '' }, uploadPage) || openRoute('BdmAnalysisdetails', { stage: record })),
  };
}
