/*
 * Turns planned orders into the flat rows that the work order lists show, in one shape per
 * maintenance plan. listRows picks the row builder by plan. Each builder starts from an asset or a
 * cleaned spot, adds the columns that all plans share, and then copies in what order.saved holds
 * so far. An order does not name its asset, spot or service: that is worked out from order.turn,
 * so the same order gets the same subject each time a row is built.
 */
import { formatDateTime } from '../../dates';
import { assetColumns, assetOf, type Asset } from '../assets/data';
import { firstPicture } from '../assets/pictures';
import { disciplineId, divisionId } from '../masterData';
import { placeOf } from '../places/data';
import type { MaintenancePlan, PlannedOrder } from './data';

/**
 * The remainder wraps the turn around the list: turn 15 gives index 2 of the 13 assets, index 6 of
 * the 9 spots and index 0 of the 3 services. The list must not be empty and the turn must be a
 * whole number from zero up. Otherwise the result is undefined, which the cast hides from the type
 * checker.
 */
const inTurn = <Item>(items: readonly Item[], { turn }: PlannedOrder) => items[turn % items.length] as Item;

/**
 * The position in this list decides which order gets which asset, so inserting, removing or moving
 * a tag shifts the assets of existing orders. The tags are resolved once, when the module loads.
 */
const maintainedAssets = [
  'NBP-AHU-014',
  'NBP-CHWP-001',
  'NBP-GEN-001',
  'NBP-AHU-015',
  'NBP-LIFT-03',
  'NBP-JP-001',
  'NBP-LVP-001',
  'NBP-CT-001',
  'NBP-BP-001',
  'SAH-AHU-OT3',
  'RSC-EF-12',
  'NBP-DB-0402',
  'SAH-CR-001',
].map(assetOf);

export const assetOfOrder = (order: PlannedOrder): Asset => inTurn(maintainedAssets, order);

const cleanedSpots = [
  placeOf('NBP-A', 'GF-LB-01'),
  placeOf('NBP-A', 'GF-RC-01'),
  placeOf('NBP-A', 'L3-PT-01'),
  placeOf('NBP-A', 'L4-MR-01'),
  placeOf('NBP-A', 'L4-OF-E'),
  placeOf('NBP-A', 'L7-ST-A'),
  placeOf('NBP-A', 'L9-OF-W'),
  placeOf('SAH-01', 'PH-1'),
  placeOf('RSC-P2', 'FC-KX-12'),
];

const services = [
  { ServiceTypCode: 'SRV-PEST', ServiceTypeName: 'Pest control', DivisionName: 'Soft Services', DisciplineName: 'Hygiene' },
  { ServiceTypCode: 'SRV-TANK', ServiceTypeName: 'Water tank cleaning', DivisionName: 'Plumbing', DisciplineName: 'Public Health' },
  {
    ServiceTypCode: 'SRV-EXT',
    ServiceTypeName: 'Fire extinguisher service',
    DivisionName: 'Fire and Safety',
    DisciplineName: 'Fire and Safety',
  },
];

export const serviceOfOrder = (order: PlannedOrder) => inTurn(services, order);

/**
 * Pairs the stage id with the status text for each step. The const assertion keeps the pairs as
 * tuples, so commonColumns can take them apart with exact types.
 */
const stages = { open: [3, 'OPEN'], working: [5, 'IN PROGRESS'], standby: [6, 'STANDBY'], closed: [7, 'CLOSED'] } as const;

const day = 24 * 60 * 60_000;

/**
 * The prefix tells the plans apart in the work order number: order 412 due in 2025 becomes
 * WO/25/412 with the prefix WO. Its stage id goes out as a number because 412 is even, while order
 * 413 would send it as text. Only house keeping uses the daily and weekly frequencies; the other
 * two plans share the longer ones.
 */
function commonColumns(order: PlannedOrder, prefix: string) {
  const [stage, PPMStatus] = stages[order.step];
  return {
    WorkOrder: `${prefix}/${String(order.due.getFullYear()).slice(2)}/${order.id}`,
    // The service sends ids as numbers or as texts.
    PPMStageID: order.id % 2 === 0 ? stage : String(stage),
    PPMStatus,
    FrequencyName: inTurn(order.plan === 'houseKeeping' ? ['Daily', 'Weekly'] : ['Monthly', 'Quarterly', 'Half Yearly'], order),
    MediaOption: order.trait === 'galleryOnly' ? 'Gallery' : order.trait === 'cameraOnly' ? 'Camera' : 'Both',
  };
}

/**
 * AgeingDays counts from the due time to the last second of today and rounds down. An order due
 * two days ago at 10:00 is 2 days and almost 14 hours old, which gives 2; one due today gives 0,
 * and the maximum keeps future orders at 0 too. Saved values that are missing become null, while
 * an empty text or a rating of 0 is kept.
 */
function preventiveRow(order: PlannedOrder, base: string) {
  const { saved } = order;
  const asset = assetOfOrder(order);
  return {
    ...assetColumns(asset),
    DivisionID: divisionId(asset.DivisionName),
    DisciplineID: disciplineId(asset.DivisionName, asset.DisciplineName),
    ...commonColumns(order, 'WO'),
    PPMCreationAssetIDPK: order.id,
    PPMCreationTechAddOnIDPK: order.recordId,
    WoDateTime: formatDateTime(order.due),
    AgeingDays: Math.max(0, Math.floor((new Date().setHours(23, 59, 59) - order.due.getTime()) / day)),
    ManHour: inTurn(['01:30', '01:00', '02:30', '00:45'], order),
    EquipmentRefNo: asset.SerialNo && `EQ-${asset.AssetIDPK}`,
    FilePath: firstPicture(base, asset.AssetIDPK),
    PPMOccupantDetails: Number(order.asksOccupant),
    PPMOccupantDetIDPK: saved.occupantRecordId ?? null,
    TechStartDateTime: saved.start ?? null,
    TechRemarks: saved.remarks ?? null,
    PPMOccupantName: saved.occupantName ?? null,
    PPMOccupEmail: saved.occupantEmail ?? null,
    PPMOccupContactNo: saved.occupantContact ?? null,
    PPMOccupantRemarks: saved.occupantRemarks ?? null,
    PPMOccupantRating: saved.rating ?? null,
  };
}

/**
 * Spot rows carry the asset columns as null, since a cleaned spot has no asset. The picture path
 * is built from the SpotID, so each spot in cleanedSpots needs its own picture under that name.
 */
const spotColumns = (order: PlannedOrder, base: string) => {
  const place = inTurn(cleanedSpots, order);
  return { ...place, AssetID: null, AssetTagNo: null, AssetBarcode: null, FilePath: `${base}pictures/spot-${place.SpotID}.svg` };
};

function houseKeepingRow(order: PlannedOrder, base: string) {
  const { saved } = order;
  const common = commonColumns(order, 'HK');
  return {
    ...spotColumns(order, base),
    ...common,
    PPMSSCreationWorkOrderIDPK: order.id,
    PPMSSTechAddOnIDPK: order.recordId,
    SSCreWorkOrder: common.WorkOrder,
    SSCreWoDateTime: formatDateTime(order.due),
    SSCreActualDate: formatDateTime(order.due),
    ServiceTypeName: 'Routine cleaning',
    DivisionName: 'Soft Services',
    DisciplineName: 'Cleaning',
    HKOccupant: Number(order.asksOccupant),
    PPMSSTechRemarks: saved.remarks ?? null,
    PPMSSOccupantName: saved.occupantName ?? null,
    PPMSSOccupEmail: saved.occupantEmail ?? null,
    PPMSSOccupContactNo: saved.occupantContact ?? null,
    PPMSSOccupantRemarks: saved.occupantRemarks ?? null,
    PPMSSOccupantRating: saved.rating ?? null,
  };
}

function serviceBasedRow(order: PlannedOrder, base: string) {
  const { saved } = order;
  // WorkOrder is taken out of the shared columns so that the number goes out as SBCreWorkOrder
  // alone, whereas a house keeping row carries it under both names.
  const { WorkOrder, ...common } = commonColumns(order, 'SB');
  return {
    ...spotColumns(order, base),
    ...serviceOfOrder(order),
    ...common,
    PPMSBCreationWorkOrderIDPK: order.id,
    PPMSBTechAddOnIDPK: order.recordId,
    SBCreWorkOrder: WorkOrder,
    SBCreWoDateTime: formatDateTime(order.due),
    SBCreActualDate: formatDateTime(order.due),
    SBOccupant: Number(order.asksOccupant),
    PPMSBTechRemarks: saved.remarks ?? null,
    PPMSBOccupantName: saved.occupantName ?? null,
    PPMSBOccupEmail: saved.occupantEmail ?? null,
    PPMSBOccupContactNo: saved.occupantContact ?? null,
    PPMSBOccupantRemarks: saved.occupantRemarks ?? null,
    PPMSBOccupantRating: saved.rating ?? null,
  };
}

/** A work order as a row of its plan's lists. `base` is the address at which the organisation's paths begin. */
export const listRows = {
  preventive: preventiveRow,
  houseKeeping: houseKeepingRow,
  serviceBased: serviceBasedRow,
} satisfies Record<MaintenancePlan, unknown>;
