import { readStored } from '@/platform/storage';
import type { PagedRow } from '@/shell/hooks/pages';
import { commonSelect, type Answer, type Slots } from '@/shell/service';
import { formatDateTime } from '@/shell/service/dates';

import { searchSlot } from '../requests';
import { idOrNull, type Choice, type ChoiceName, type Ticket } from './ticket';

type Lookup = {
  title: string;
  kind: string;
  /** The rows have the columns `${column}IDPK` and `${column}Name`. */
  column: string;
  /** While this choice is missing, the list is empty. */
  parent?: ChoiceName;
};

export const lookups: Record<ChoiceName, Lookup> = {
  complaintType: { title: 'ComplaintType', kind: 'CCMComplaintTypeIDPK', column: 'CCMComplaintType' },
  contract: { title: 'Contract', kind: 'ContractIDPK', column: 'Contract' },
  location: { title: 'Location', kind: 'LocalityIDPK', column: 'Locality', parent: 'contract' },
  building: { title: 'Building', kind: 'BuildingIDPK', column: 'Building', parent: 'location' },
  floor: { title: 'Floor', kind: 'FloorIDPK', column: 'Floor', parent: 'building' },
  spot: { title: 'Spot', kind: 'SpotIDPK', column: 'Spot', parent: 'floor' },
  serviceType: { title: 'Service Type', kind: 'ServiceTypeIDPK', column: 'ServiceType', parent: 'contract' },
  nature: { title: 'Nature of Complaint', kind: 'ComplaintNatureIDPK', column: 'ComplaintNature' },
  division: { title: 'Division', kind: 'DIVISIONIDPK', column: 'Division' },
  priority: { title: 'Priority', kind: 'PriorityIDPK', column: 'Priority' },
  discipline: { title: 'Discipline', kind: 'DisciplineIDPK', column: 'Discipline', parent: 'division' },
};

/** The filter slots of each list, from the choices made so far. */
export type Filters = (ticket: Ticket) => Record<ChoiceName, Slots>;

const asHeld = ({ id }: Choice) => id ?? null;

export const ticketFilters: Filters = ({ complaintType, contract, location, building, floor, nature, division }) => {
  const [p3, p4, p5] = [contract, location, building].map(asHeld);
  const p7 = idOrNull(division);
  return {
    complaintType: { p3, p4, p5 },
    contract: {},
    location: { p3 },
    building: { p3, p4 },
    floor: { p3, p4, p5 },
    spot: { p3, p4, p5, p7: asHeld(floor) },
    serviceType: { p3 },
    nature: { p7, p8: asHeld(complaintType) },
    division: { p7 },
    priority: { p1: idOrNull(nature), p7 },
    discipline: { p7 },
  };
};

/** The corrective complaint narrows its lists by contract and division only. */
export const correctiveFilters: Filters = (ticket) => ({
  ...ticketFilters(ticket),
  complaintType: { p3: asHeld(ticket.contract) },
  nature: { p7: idOrNull(ticket.division) },
  priority: { p7: idOrNull(ticket.division) },
});

/** These lists are requested with the current time, from which the deadlines count. The others go with the employee. */
const timed = new Set<ChoiceName>(['nature', 'division', 'priority', 'discipline']);

export async function loadLookup(name: ChoiceName, ticket: Ticket, filters: Filters, search?: string): Promise<Answer<PagedRow>> {
  const { kind, parent } = lookups[name];
  const context = timed.has(name) ? { p9: formatDateTime() } : { p2: await readStored('EmployeeID') };
  const answer = await commonSelect<PagedRow>(kind, { ...filters(ticket)[name], ...context, p6: searchSlot(search) }, { size: 500 });
  return parent && ticket[parent].id === '' ? { ...answer, rows: [] } : answer;
}

/** The deadlines that the contract sets for the ticket's nature and priority. */
export function LoadPriorityTimes({ nature, priority, contract, location, serviceType, complaintType }: Ticket) {
  const [p1, p2, p3, p4, p7, p8] = [nature, priority, contract, location, serviceType, complaintType].map(idOrNull);
  return commonSelect<PagedRow>('PriorityIDPK', { p1, p2, p3, p4, p6: '', p7, p8, p9: formatDateTime() }, { size: 100 });
}
