/*
 * Defines the housekeeping work order lists and hands them to the shared list screen. `kinds`
 * gives the request name for each list, and the key, status and upload route agree with those in
 * `houseKeepingModule`. The definition is built once, when the module loads, so renders share the
 * same object.
 */
import { siteCards } from '@/scheduled/cardRows';
import { dayLists, oneInProgress } from '@/scheduled/dayLists';
import { WorkOrderListScreen } from '@/workorders/lists/WorkOrderListScreen';

import { houseKeepingModule } from './houseKeepingModule';

const definition = dayLists({
  statusid: 'HouseKeepingworkorder',
  title: 'House Keeping Maintenance',
  kinds: {
    open: 'PPMSSCREATIONTECHTODAYDETAILS',
    standby: 'PPMSSCREATIONTECHTODAYSTANDBYDETAILS',
    closed: 'PPMSSCREATIONTECHTODAYCLOSEDETAILS',
    all: 'PPMSSCREATIONTECHTODAYALLDETAILS',
    pending: 'PPMSSCREATIONPENDINGDETAILS',
    upcoming: 'PPMSSCREATIONUPDETAILS',
  },
  upload: { module: houseKeepingModule.name, route: houseKeepingModule.routes.upload },
  idColumn: 'PPMSSCreationWorkOrderIDPK',
  numberColumn: 'SSCreWorkOrder',
  ...siteCards([
    { icon: { name: 'office-building-outline' }, title: ' Building', column: 'BuildingName' },
    { icon: { name: 'layers-outline' }, title: ' Floor', column: 'FloorName' },
    { icon: { font: 'material', name: 'my-location' }, title: ' Spot', column: 'SpotName' },
  ]),
  // A row without a status gets an empty badge text, not "null" or "undefined".
  badge: (row) => String(row.PPMStatus ?? ''),
  inProgress: oneInProgress,
});

export const HouseKeepingListitem = () => <WorkOrderListScreen definition={definition} />;
