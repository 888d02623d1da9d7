import { withoutSlashes, type Medium } from '@/capture/media/mediaRecord';
import type { Slots } from '@/shell/service';
import { formatDateTime } from '@/shell/service/dates';
import type { Id } from '@/shell/store/records';
import type { AcknowledgeWorkOrderRow, ClosedModule } from '@/shell/store/rows/acknowledgement';
import type { Contact } from '@/steps/occupant/ContactFields';

import { closedModules, idOf, numberOf } from './closedModules';

export type Feedback = { rating: number | null; remarks: string; contact: Contact };

/** The picture codes of the breakdown analysis and execution forms. */
const stageCodes: Record<string, string> = { 700: '4', 701: '25' };

/** The signature is stored once, with the first of the acknowledged work orders. */
export const signatureMedium = (module: ClosedModule, first: AcknowledgeWorkOrderRow, png: string): Medium => ({
  kind: 'sign',
  code: stageCodes[String(first.ModFormID)] ?? '12',
  name: `${module}_${withoutSlashes(numberOf(module, first))}_Occupant.png`,
  source: `data:image/png;base64,${png}`,
  owner: first.TransactionID ?? '',
  form: Number(first.ModFormID ?? 0),
  time: formatDateTime(),
});

/** The service splits this slot at commas, so none may be left inside its three parts. */
const contactSlot = ({ name, email, mobile }: Contact) =>
  name === '' ? null : [name, email, mobile].map((part) => part.replaceAll(',', ' ')).join(',');

export function acknowledgementSlots(
  module: ClosedModule,
  rows: readonly AcknowledgeWorkOrderRow[],
  feedback: Feedback,
  signatureId: Id,
): Slots {
  const { code, asksContact } = closedModules[module];
  return {
    p1: code,
    p2: feedback.rating,
    p3: signatureId,
    p6: rows.map((row) => idOf(module, row)).join(','),
    p7: feedback.remarks,
    p8: asksContact ? contactSlot(feedback.contact) : null,
  };
}
