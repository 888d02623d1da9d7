/*
 * Sets up the shared work order list screen for audits. dayLists turns the query kinds, column
 * names, card rows and badge rule into the common part of the definition, and the path, day field
 * and reload field are added to it. The constant is built once when the module loads, so each
 * render hands the screen the same object.
 */
import { dayLists } from '@/scheduled/dayLists';
import { sameId } from '@/shell/store/compare';
import type { WorkOrderListDefinition } from '@/workorders/lists/definition';
import { WorkOrderListScreen } from '@/workorders/lists/WorkOrderListScreen';

import { auditingPath } from './selectAudits';

const badges: Record<string, string> = { 11: 'Open', 12: 'Open', 13: 'Stand By' };

const definition: WorkOrderListDefinition = {
  ...dayLists({
    statusid: 'FAworkorder',
    title: 'Facility Auditing',
    kinds: {
      open: 'RMCOMPLAINTSTODAYDETAILS',
      standby: 'RMCOMPLAINTSTECHTODAYSTANDBYDETAILS',
      closed: 'RMCOMPLAINTTECHTODAYCLOSEDETAILS',
      all: 'RMCOMPLAINTSTECHTODAYALLDETAILS',
      pending: 'RMCOMPLAINTPENDINGDETAILS',
      upcoming: 'RMCOMPLAINTSUPDETAILS',
    },
    searchKinds: { open: 'RMCOMPLAINTSTECHTODAYDETAILS', closed: 'RMCOMPLAINTSTECHTODAYCLOSEDETAILS' },
    upload: { module: 'auditing', route: 'FAUpload' },
    idColumn: 'RMCCMComplaintIDPK',
    numberColumn: 'RMComplaintNo',
    statusColumn: 'RMStatus',
    cardRows: [
      { icon: { name: 'bookmark-outline' }, title: ' Contract Name', column: 'ContractName' },
      { icon: { name: 'office-building-outline' }, title: ' Building', column: 'BuildingName' },
      { icon: { font: 'material', name: 'tab-unselected' }, title: 'Division', column: 'DivisionName' },
    ],
    // The stage is turned into text first, so 12 and '12' both give 'Open'. A stage outside the
    // table, or a missing one, gives 'Closed'.
    badge: ({ RMCCMStageID }) => badges[String(RMCCMStageID)] ?? 'Closed',
    inProgress: { test: ({ RMCCMStageID }) => sameId(RMCCMStageID, 5), numberColumn: 'WorkOrder' },
  }),
  path: auditingPath,
  dayField: 'FATodayWO',
  reloadOn: 'CCMComplaintReload',
};

/** The auditor's work orders by day, as the dashboard opens them. */
export const FAListitem = () => <WorkOrderListScreen definition={definition} />;
