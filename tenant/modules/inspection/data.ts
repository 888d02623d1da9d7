import type { Slot, Slots } from '../../module';
import { perOrganisation, type Organisation } from '../../organisation';
import { assetOf } from '../assets/data';

export type Kind = 'logSheet' | 'operationStatus';

/** What happens to an inspection after its upload, for a technician whose inspections need approval. */
type Routing = 'approvers' | 'inInbox' | 'noApprovers' | 'noHierarchy' | 'final';

export type Inspection = {
  kind: Kind;
  number: string;
  employeeId: number;
  assetId: number;
  frequency: keyof typeof frequencies;
  routing: Routing;
  status: 'OPEN' | 'CLOSED';
  /** The work order, and the key by which the approval of an operation status names it. */
  workOrderId: number;
  workOrderKey: number;
  /** The asset record that owns photos, readings and the signature. */
  ownerId: number | null;
  statusDetailId: number | null;
  /** Every uploaded record: a log sheet adds one with each save, and so does an operation status without `statusDetailId`. */
  records: Slots[];
  /** The latest reading of each meter parameter. */
  readings: Slots[];
};

export const frequencies = { 'Every Shift': 11, Daily: 1, Weekly: 2, Monthly: 4 };

type Seed = [tag: string, frequency: Inspection['frequency'], routing: Routing, status?: 'CLOSED'];

const seeds: Record<Kind, Seed[]> = {
  logSheet: [
    ['NBP-CH-001', 'Every Shift', 'approvers'],
    ['NBP-CHWP-002', 'Daily', 'inInbox'],
    ['NBP-CHWP-001', 'Daily', 'noApprovers'],
    ['NBP-CT-001', 'Daily', 'noHierarchy'],
    ['NBP-AHU-014', 'Weekly', 'final'],
    ['NBP-AHU-015', 'Weekly', 'approvers', 'CLOSED'],
    ['SAH-AHU-OT3', 'Every Shift', 'approvers'],
    ['SAH-CR-001', 'Daily', 'approvers', 'CLOSED'],
    ['NBP-CHWP-003', 'Monthly', 'approvers', 'CLOSED'],
  ],
  operationStatus: [
    ['NBP-GEN-001', 'Weekly', 'approvers'],
    ['NBP-FP-001', 'Weekly', 'inInbox'],
    ['NBP-JP-001', 'Daily', 'noApprovers'],
    ['NBP-BP-001', 'Daily', 'noHierarchy'],
    ['RSC-FP-01', 'Weekly', 'final'],
    ['NBP-LIFT-03', 'Daily', 'approvers', 'CLOSED'],
    ['SAH-UPS-002', 'Monthly', 'approvers'],
    ['NBP-DB-0402', 'Monthly', 'approvers', 'CLOSED'],
  ],
};

const series: Record<Kind, { prefix: string; first: number }> = {
  logSheet: { prefix: 'LS', first: 3100 },
  operationStatus: { prefix: 'OS', first: 5400 },
};

const inspectionTile = 7;

/** Every technician who may open the inspection tile has the same round. */
export const inspectionsOf = perOrganisation(({ people }) =>
  people
    .filter(({ menus, locked }) => menus.includes(inspectionTile) && !locked)
    .flatMap(({ employeeId }, technician) =>
      (['logSheet', 'operationStatus'] as const).flatMap((kind) =>
        seeds[kind].map(([tag, frequency, routing, status], index): Inspection => {
          const serial = series[kind].first + technician * 20 + index + 1;
          return {
            kind,
            number: `${series[kind].prefix}/26/${serial}`,
            employeeId,
            assetId: assetOf(tag).AssetIDPK,
            frequency,
            routing,
            status: status ?? 'OPEN',
            workOrderId: 60_000 + serial,
            workOrderKey: 70_000 + serial,
            ownerId: 80_000 + serial,
            statusDetailId: 90_000 + serial,
            records: [],
            readings: [],
          };
        }),
      ),
    ),
);

/** The routing of the inspection that an approval names. A log sheet is named by its work order, an operation status by its key. */
export const routingOf = (organisation: Organisation, documentId: Slot): Routing | undefined =>
  inspectionsOf(organisation).find(
    ({ kind, workOrderId, workOrderKey }) => documentId === (kind === 'logSheet' ? workOrderId : workOrderKey),
  )?.routing;

/** The technicians whose inspections need no approval. */
export const trustedEmployees: readonly string[] = ['1017'];
