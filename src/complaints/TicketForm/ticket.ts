import type { Refusal } from '@/shell/dialogs';
import type { PagedRow } from '@/shell/hooks/pages';
import { hasValue } from '@/shell/store/compare';
import type { Value, WorkOrderRow } from '@/shell/store/records';
import type { TicketAssetRow } from '@/shell/store/rows/complaints';

/** A picked row. The empty text means "not chosen"; null and undefined come from rows that lack the column. */
export type Choice = { id: Value; name: Value };

export type ChoiceName =
  | 'complaintType'
  | 'contract'
  | 'location'
  | 'building'
  | 'floor'
  | 'spot'
  | 'serviceType'
  | 'nature'
  | 'division'
  | 'priority'
  | 'discipline';

/** The SLA deadlines, as the service writes them: "dd-MM-yyyy HH:mm:ss". */
export type Times = { ResponseByTimes: Value; AnalysedByTimes: Value; FixedByTimes: Value };

/** What the form holds. A nature with a name and no id was typed by the user. */
export type Ticket = Record<ChoiceName, Choice> & {
  times: Times;
  description: string;
  clientWorkOrderNo: Value;
  /** Missing in a general ticket. */
  asset?: { id: Value };
};

const none: Choice = { id: '', name: '' };

export const emptyTicket: Ticket = {
  complaintType: none,
  contract: none,
  location: none,
  building: none,
  floor: none,
  spot: none,
  serviceType: none,
  nature: none,
  division: none,
  priority: none,
  discipline: none,
  times: { ResponseByTimes: '', AnalysedByTimes: '', FixedByTimes: '' },
  description: '',
  clientWorkOrderNo: '',
};

export const idOrNull = ({ id }: Choice): Value => (hasValue(id) ? id : null);

const prefilled = (row: PagedRow, contractId: Value, assetId: Value): Ticket => ({
  ...emptyTicket,
  contract: { id: contractId, name: row.ContractName },
  location: { id: row.LocalityID, name: row.LocalityName },
  building: { id: row.BuildingID, name: row.BuildingName },
  floor: { id: row.FloorID, name: row.FloorName },
  spot: { id: row.SpotID, name: row.SpotName },
  division: { id: row.DivisionID, name: row.DivisionName },
  discipline: { id: row.DisciplineID, name: row.DisciplineName },
  asset: { id: assetId },
});

export const ticketForAsset = (row: TicketAssetRow): Ticket => prefilled(row, row.ContractIDPK, row.AssetIDPK);

/** The service links a corrective complaint to its preventive work order through the client work-order number. */
export const ticketForWorkOrder = (row: WorkOrderRow): Ticket => ({
  ...prefilled(row, row.ContractID, row.AssetID),
  clientWorkOrderNo: row.PPMCreationAssetIDPK ?? null,
});

/** For the first mandatory choice that is missing. A prefilled column without a value passes: the user can't change it. */
export function missingChoice(ticket: Ticket): Refusal | undefined {
  const checks: [isMissing: boolean, name: ChoiceName, reason: string][] = [
    [ticket.complaintType.id === '', 'complaintType', 'Select Complaint Type'],
    [ticket.contract.id === '', 'contract', 'Select Contract'],
    [ticket.location.id === '', 'location', 'Select Location'],
    [ticket.building.id === '', 'building', 'Select Building'],
    [ticket.serviceType.id === '', 'serviceType', 'Select ServiceType'],
    [ticket.nature.id === '' && ticket.nature.name === '', 'nature', 'Select ComplaintNature'],
    [ticket.division.id === '', 'division', 'Select Division'],
    [!hasValue(ticket.priority.id), 'priority', 'Select Priority'],
  ];
  const missing = checks.find(([isMissing]) => isMissing);
  return missing && [missing[1], missing[2]];
}
