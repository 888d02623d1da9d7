/*
 * Turns a ticket into the flat record that the service stores, with positions P1 to P77. A layer
 * of constants gives every position a value first, and the ticket's own values then overwrite
 * theirs. The user id and the time are passed in, so the result depends on the arguments alone.
 */
import type { Slots } from '@/shell/service';
import { cleanText } from '@/shell/service/cleanText';
import { hasValue } from '@/shell/store/compare';
import type { Value } from '@/shell/store/records';

import { idOrNull, type Ticket } from './TicketForm/ticket';

/** "25-12-2024 14:30:00" becomes "2024-12-25 14:30:00". */
function slaTime(time: Value): string {
  // A missing time becomes the empty text, not null.
  if (!hasValue(time)) return '';
  // '26-12-2026 13:15:00' splits into date and clock; the date parts are then reversed to give
  // '2026-12-26 13:15:00'.
  const [date = '', clock] = String(time).split(' ');
  return [date.split('-').reverse().join('-'), clock].filter(hasValue).join(' ');
}

/**
 * For example, `fill('0', [11, 14])` gives `{ P11: '0', P14: '0' }`. Later spreads win, so the
 * null layer has to stay first in `constants`.
 */
const fill = (value: Value, positions: readonly number[]) => Object.fromEntries(positions.map((position) => [`P${position}`, value]));

/** Positions that are the same in every ticket. The rest of the 77 are null unless the ticket fills them. */
const constants: Slots = {
  ...fill(
    null,
    Array.from({ length: 77 }, (_, index) => index + 1),
  ),
  ...fill('', [1, 2, 9, 10, 18, 38, 42, 43, 45, 46, 47, 48]),
  ...fill('0', [11, 14, 16, 17, 21, 22, 40, 49, 59, 73]),
  ...fill(0, [12, 13, 20, 28, 29, 30, 31, 32, 33, 34, 35, 36, 37, 39, 41, 44]),
  P61: '6',
  P64: '4',
  P72: '1',
};

/** The record of form 290. Unlike the other forms, its positions have a capital P. */
export const complaintRecord = (ticket: Ticket, userId: string | null, time: string): Slots => ({
  ...constants,
  P3: ticket.clientWorkOrderNo,
  P4: time,
  P8: cleanText(ticket.description),
  P15: ticket.nature.id === '' ? ticket.nature.name : '',
  P23: slaTime(ticket.times.ResponseByTimes),
  P24: slaTime(ticket.times.AnalysedByTimes),
  P26: slaTime(ticket.times.FixedByTimes),
  P51: idOrNull(ticket.contract),
  P52: idOrNull(ticket.location),
  P53: idOrNull(ticket.building),
  P54: idOrNull(ticket.floor),
  P55: idOrNull(ticket.spot),
  P56: idOrNull(ticket.priority),
  P57: idOrNull(ticket.division),
  P58: idOrNull(ticket.discipline),
  P60: idOrNull(ticket.nature),
  P62: idOrNull(ticket.serviceType),
  P65: ticket.asset ? '2' : '1',
  P66: idOrNull(ticket.complaintType),
  P69: ticket.asset?.id ?? null,
  P74: userId,
  P75: time,
  P76: userId,
  P77: time,
});
