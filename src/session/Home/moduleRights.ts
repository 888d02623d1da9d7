import { log } from '@/platform/log';
import { openRoute } from '@/shell/navigation';
import { cdispatch } from '@/shell/store';
import type { ModuleRightsRow } from '@/shell/store/records';
import type { PictureName } from '@/shell/widgets/Picture';

const offered = (MenuID: number, ATRModName: string, IsTools = false): ModuleRightsRow => ({
  AdminTavroRightsIDPK: MenuID,
  ATRModName,
  IsTavroRights: true,
  MenuID,
  IsTools,
});

/** The fallback when the user's rights are unknown. */
export const DefaultModuleRights: readonly ModuleRightsRow[] = [
  offered(1, 'Work Orders'),
  offered(2, 'Facility Auditing Maintenance'),
  offered(3, 'House Keeping Maintenance'),
  offered(4, 'ServiceBased Maintenance'),
  offered(5, 'Assets'),
  offered(6, 'Arrived At Site'),
  offered(7, 'Inspection'),
  offered(8, 'Customer Acknowledge'),
  offered(9, 'Scan To GetAsset Details', true),
  offered(10, 'Locate New WorkOrder', true),
  offered(11, 'My Activity', true),
];

// The service sends its flags as true and false, 1 and 0, or "1" and "0".
const isOn = (flag: unknown) => flag === true || String(flag) === '1';
const isOff = (flag: unknown) => flag === false || String(flag) === '0';

const granted = (rights: readonly ModuleRightsRow[]) => rights.filter((row) => isOn(row.IsTavroRights));
export const modulesOf = (rights: readonly ModuleRightsRow[]) => granted(rights).filter((row) => isOff(row.IsTools));
export const toolsOf = (rights: readonly ModuleRightsRow[]) => granted(rights).filter((row) => isOn(row.IsTools));

const pictures: Partial<Record<number, PictureName>> = {
  1: 'work-orders',
  2: 'facility-auditing',
  3: 'house-keeping',
  4: 'service',
  5: 'assets',
  6: 'arrived-at-site',
  7: 'inspection',
  8: 'customer-acknowledgement',
  9: 'scan',
  10: 'locate',
  11: 'activity',
};
export const pictureOf = ({ MenuID, IsTools }: ModuleRightsRow): PictureName =>
  pictures[Number(MenuID)] ?? (isOn(IsTools) ? 'activity' : 'customer-acknowledgement');

/** Opens the work-order dashboard for a module. */
function openWorkOrders(module: number): void {
  cdispatch({ type: 'WorkOrderModules', payload: module });
  openRoute('Registorcomplaintstatus');
}

const openAudits = () => {
  cdispatch({ type: 'ExecuText', payload: 'FAlist' });
  openRoute('FAHome');
};

const ways: Partial<Record<number, () => void>> = {
  1: () => openWorkOrders(1),
  2: openAudits,
  3: () => openWorkOrders(3),
  4: () => openWorkOrders(4),
  5: () => openRoute('Assetlist'),
  6: () => openRoute('ArrivedatSite'),
  7: () => openRoute('InspectionMainPage'),
  8: () => openRoute('CAFindClosedWO'),
  9: () => openRoute('Scanner', { scanners: 'home' }),
  10: () => openRoute('NearByTech'),
  11: () => openRoute('Activity'),
};

/** Handles a tap on a tile. Unknown modules are ignored. */
export function openModule(menu: ModuleRightsRow['MenuID']): void {
  const open = ways[Number(menu)];
  if (open) open();
  else log('Invalid Page Navigation', menu);
}
