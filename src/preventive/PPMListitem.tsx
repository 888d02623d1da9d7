/*
 * Defines the preventive work order lists and shows them on the shared list screen. Each kind of
 * list has its own query name, and the cards are put together from a few shared rows. The pending
 * and upcoming lists rearrange those rows instead of describing their own.
 */
import { badgeByStage, dayLists, oneInProgress } from '@/scheduled/dayLists';
import type { CardRow } from '@/workorders/lists/definition';
import { WorkOrderListScreen } from '@/workorders/lists/WorkOrderListScreen';

import { preventiveModule } from './preventiveModule';

const contractCode: CardRow = { icon: { name: 'file-outline' }, title: 'Contract Code', column: 'ContractCode' };
const contractName: CardRow = { icon: { name: 'file-outline' }, title: ' Contract Name', column: 'ContractName' };
const date: CardRow = { icon: { name: 'calendar-blank-outline' }, title: 'Date', column: 'WoDateTime' };
/**
 * The rows that the card layouts have in common. A change here shows in the default, pending and
 * upcoming cards alike.
 */
const assetRows: readonly CardRow[] = [
  { icon: { name: 'office-building-outline' }, title: ' Building', column: 'BuildingName' },
  { icon: { font: 'material', name: 'my-location' }, title: 'Spot Name', column: 'SpotName' },
  { icon: { font: 'material', name: 'tab-unselected' }, title: 'Division', column: 'DivisionName' },
  { icon: { name: 'tag-outline' }, title: 'Asset Tag No.', column: 'AssetTagNo' },
  { icon: { name: 'pound' }, title: 'Equipment RefNo.', column: 'EquipmentRefNo' },
  { icon: { name: 'timer-outline' }, title: 'Maintenance Duration', column: 'ManHour' },
];
/**
 * The default layout of eight rows, for the kinds without an entry in cardRowsOf: open, standby,
 * closed and all.
 */
const cardRows = [contractCode, contractName, ...assetRows];

/**
 * Pending cards have ten rows: the date, the eight default rows and the ageing days. Upcoming
 * cards have nine, with the contract name before the code and the date last. Their spreads copy a
 * shared row under another title, so the column stays the same and the shared row is not changed.
 */
const definition = dayLists({
  statusid: 'Ppmworkorder',
  title: 'Preventive Maintenance',
  kinds: {
    open: 'PPMCREATIONTECHTODAYDETAILS',
    standby: 'PPMCREATIONTECHTODAYSTANDBYDETAILS',
    closed: 'PPMCREATIONTECHTODAYCLOSEDETAILS',
    all: 'PPMCREATIONTECHTODAYALLDETAILS',
    pending: 'PPMCREATIONPENDINGDETAILS',
    upcoming: 'PPMCREATIONUPDETAILS',
  },
  upload: { module: preventiveModule.name, route: preventiveModule.routes.upload },
  idColumn: 'PPMCreationAssetIDPK',
  numberColumn: 'WorkOrder',
  cardRows,
  cardRowsOf: {
    pending: [date, ...cardRows, { icon: { name: 'clock-alert-outline' }, title: 'Ageing Days', column: 'AgeingDays' }],
    upcoming: [contractName, { ...contractCode, title: ' Contract Code' }, ...assetRows, { ...date, title: 'Workorder Date' }],
  },
  badge: badgeByStage,
  inProgress: oneInProgress,
});

export const PPMListitem = () => <WorkOrderListScreen definition={definition} />;
