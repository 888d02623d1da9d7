/*
 * Shows the day lists of service-based work orders on the shared list screen. The definition is
 * built once at load: dayLists gets a kind string for each of the six lists, the id and number
 * columns, the card rows and the route for uploads.
 */
import { siteCards } from '@/scheduled/cardRows';
import { badgeByStage, dayLists } from '@/scheduled/dayLists';
import { WorkOrderListScreen } from '@/workorders/lists/WorkOrderListScreen';

import { serviceBasedModule } from './serviceBasedModule';

/**
 * The result of siteCards is spread in, so a key it returns would replace one written above it,
 * while badge, written last, wins over both.
 */
const definition = dayLists({
  statusid: 'ServiceBasedworkorder',
  title: 'Service Based Maintenance',
  kinds: {
    open: 'PPMSBCREATIONTECHTODAYDETAILS',
    standby: 'PPMSBCREATIONTECHTODAYSTANDBYDETAILS',
    closed: 'PPMSBCREATIONTECHTODAYCLOSEDETAILS',
    all: 'PPMSBCREATIONTECHTODAYALLDETAILS',
    pending: 'PPMSBCREATIONPENDINGDETAILS',
    upcoming: 'PPMSBCREATIONUPDETAILS',
  },
  upload: { module: serviceBasedModule.name, route: serviceBasedModule.routes.upload },
  idColumn: 'PPMSBCreationWorkOrderIDPK',
  numberColumn: 'SBCreWorkOrder',
  ...siteCards([
    { icon: { name: 'office-building-outline' }, title: ' Service Type', column: 'ServiceTypeName' },
    { icon: { name: 'layers-outline' }, title: ' Division', column: 'DivisionName' },
    { icon: { font: 'material', name: 'my-location' }, title: ' Frequency', column: 'FrequencyName' },
  ]),
  badge: badgeByStage,
});

export const ServiceBasedListitem = () => <WorkOrderListScreen definition={definition} />;
