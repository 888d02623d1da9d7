import type { PagedRow } from '@/shell/hooks/pages';
import { cascade, type Cascade } from '@/shell/lookups/cascade';

import { correctiveFilters, lookups, ticketFilters, type Filters } from './lookups';
import { emptyTicket, type Choice, type ChoiceName, type Ticket, type Times } from './ticket';

/** How the choices of one kind of ticket depend on each other. */
export type TicketRules = {
  cascade: Cascade<Ticket>;
  /** Choices that are prefilled and can't be changed. */
  locked: readonly ChoiceName[];
  filters: Filters;
  /** What a picked nature brings besides its division and priority. */
  fromNature(row: PagedRow): Partial<Ticket>;
  /** What the answer of `LoadPriorityTimes` changes. */
  fromPriorityTimes(rows: readonly PagedRow[]): Partial<Ticket>;
};

const choiceOf = (name: ChoiceName, row: PagedRow): Choice => ({
  id: row[`${lookups[name].column}IDPK`],
  name: row[`${lookups[name].column}Name`],
});
const timesOf = ({ ResponseByTimes, AnalysedByTimes, FixedByTimes }: PagedRow): Times => ({
  ResponseByTimes,
  AnalysedByTimes,
  FixedByTimes,
});
const firstTimes = ([first]: readonly PagedRow[]) => (first ? { times: timesOf(first) } : {});

const belowContract = ['location', 'building', 'floor', 'spot', 'serviceType'] as const;
const classification = ['nature', 'division', 'priority', 'discipline', 'times'] as const;

export const generalRules: TicketRules = {
  cascade: {
    complaintType: { open: ['priority', 'times'], pick: ['nature', 'division', 'priority'], clear: classification },
    contract: { pick: belowContract, clear: belowContract },
    location: { clear: ['building', 'floor', 'spot'] },
    building: { clear: ['floor', 'spot'] },
    floor: { pick: ['spot'], clear: ['spot'] },
    nature: { clear: classification },
    division: { pick: ['nature'], clear: classification },
  },
  locked: [],
  filters: ticketFilters,
  fromNature: (row) => ({ times: timesOf(row) }),
  // A single row is the only priority that the contract allows.
  fromPriorityTimes: (rows) => ({ ...firstTimes(rows), ...(rows.length === 1 && rows[0] && { priority: choiceOf('priority', rows[0]) }) }),
};

export const assetRules: TicketRules = {
  ...generalRules,
  cascade: { complaintType: { open: ['priority', 'times'] }, nature: { clear: ['priority'] } },
  locked: ['contract', 'location', 'building', 'floor', 'spot', 'division', 'discipline'],
};

export const correctiveRules: TicketRules = {
  cascade: { complaintType: { open: ['priority', 'times'] } },
  locked: assetRules.locked,
  filters: correctiveFilters,
  fromNature: () => ({}),
  fromPriorityTimes: firstTimes,
};

/** The ticket after a row of a list was picked. */
export function Fielddata(ticket: Ticket, rules: TicketRules, name: ChoiceName, row: PagedRow): Ticket {
  const picked: Ticket = { ...ticket, ...cascade(rules.cascade, 'pick', name, emptyTicket), [name]: choiceOf(name, row) };
  if (name === 'priority') return { ...picked, times: timesOf(row) };
  // A typed nature belongs to no division, so it stays.
  if (name === 'division' && ticket.nature.id === '') return { ...picked, nature: ticket.nature };
  if (name !== 'nature') return picked;
  return {
    ...picked,
    division: { id: row.DivisionID, name: row.DivisionName },
    priority: { id: row.PriorityID, name: row.PriorityName },
    ...rules.fromNature(row),
  };
}

/** The ticket after a choice was cleared. */
export const Resetvalues = (ticket: Ticket, rules: TicketRules, name: ChoiceName): Ticket => ({
  ...ticket,
  ...cascade(rules.cascade, 'clear', name, emptyTicket),
});

/** Applies the deadlines requested for `asked`, unless the user has changed the nature or the priority since. */
export const withPriorityTimes = (ticket: Ticket, rules: TicketRules, asked: Ticket, rows: readonly PagedRow[]): Ticket =>
  ticket.nature === asked.nature && ticket.priority === asked.priority ? { ...ticket, ...rules.fromPriorityTimes(rows) } : ticket;
