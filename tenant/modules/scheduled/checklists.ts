/*
 * Answers the checklists of scheduled work orders and saves what technicians enter in them. Both
 * directions work on the same line objects from `linesOf`: queries map them to rows, and the save
 * paths change them in place, so the next query shows the new entries. The forms describe what a
 * saved record must look like and which of its slots hold the entries.
 */
import { rows, saved } from '../../answers';
import { checkLayout, numbered, slotTests } from '../../layout';
import { BadRequest, type Module, type Path, type Query, type Slot } from '../../module';
import type { Organisation } from '../../organisation';
import { paged } from '../../select';
import { procedures, safetyRules } from './checkpoints';
import type { MaintenancePlan } from './data';
import { findOrder } from './findOrder';
import { form1845, form470, form495, form522, type LineForm } from './lineForms';
import { lineRows, subLineRow } from './lineRows';
import { linesOf, statusNames } from './lines';

const { user, time } = slotTests;

/**
 * Turns a missing work order into a bad request, so callers can use the result without a check.
 */
function orderOf(organisation: Organisation, plan: MaintenancePlan, id: Slot) {
  const order = findOrder(organisation, plan, id);
  if (!order) throw new BadRequest(`No ${plan} work order ${id}`);
  return order;
}

const checklist =
  (plan: MaintenancePlan): Query =>
  (slots, { organisation }) => {
    if (slots.size !== 1000) throw new BadRequest('A checklist is asked for with 1000 rows a page');
    const order = orderOf(organisation, plan, slots.p1);
    return paged(
      linesOf(order).map((line) => lineRows[plan](line, order)),
      slots,
    );
  };

/** Updates lines by their ids. `orderSlot` holds the work order of the lines. */
const saveLines = (form: LineForm, orderSlot: string): Path => ({
  headers: 'token',
  slots: form.slots,
  // A washroom job also sends an empty checklist.
  allowsEmpty: form === form522,
  answer: (call) => {
    // Returns before the work order is looked up, so an empty batch needs no valid order slot.
    if (call.records.length === 0) return saved(0);
    const order = orderOf(call.organisation, form.plan, call.slots[orderSlot]);
    // Form 1845 saves sub-lines, which sit one level deeper than the lines of the other forms.
    const lines = form === form1845 ? linesOf(order).flatMap(({ subLines }) => subLines) : linesOf(order);
    for (const record of call.records) {
      const line = lines.find(({ id }) => id === record.p1);
      if (!line) throw new BadRequest(`Work order ${order.id} has no line ${record.p1}`);
      // The record must repeat the line's own data. The last four slots are the audit pair, user
      // and time, given twice.
      checkLayout(call, record, numbered([...form.expected(line, order), user, time, user, time]));
      const { status, value, remarks } = form.entries;
      // A null status is stored as 0, the value that a new line starts with.
      Object.assign(line, { status: record[status] ?? 0, value: record[value], remarks: record[remarks] });
    }
    return saved(Number(call.slots.p1));
  },
});

const documents =
  (all: readonly Record<string, string>[]): Query =>
  (slots, { organisation }) => {
    // Called only for its check: the documents are the same for every preventive work order.
    orderOf(organisation, 'preventive', slots.p1);
    return paged(all, slots);
  };

/** The checklists of scheduled work orders, and the safety rules and procedures of preventive ones. */
export const checklists: Module = {
  queries: {
    PPMCREATIONASSETDETAILID: checklist('preventive'),
    PPMSSWorkOrderDetailID: checklist('houseKeeping'),
    PPMSBWorkOrderDetailID: checklist('serviceBased'),
    // Object keys are strings. All but one become numbers, so the ids go out as 1, '2', 3 and 4.
    PPMCHECKSTATUSIDPK: () =>
      rows(
        Object.entries(statusNames).map(([id, CheckStatusName]) => ({ PPMCheckStatusIDPK: id === '2' ? id : Number(id), CheckStatusName })),
      ),
    SUBCHECKLISTIDPK: (slots, { organisation }) => {
      const order = orderOf(organisation, 'preventive', slots.p4);
      const line = linesOf(order).find(({ checkpointId }) => checkpointId === slots.p5);
      // A checkpoint without parts is found too and gives an empty page; only an unknown one is an
      // error.
      if (!line || slots.p1 !== null) throw new BadRequest('Sub-lines are asked for by work order in p4 and checkpoint in p5');
      return paged(
        line.subLines.map((subLine) => subLineRow(subLine, line, order)),
        slots,
      );
    },
    PPMSAFTEY: documents(safetyRules.map((PPMHealthSafetyName) => ({ PPMHealthSafetyName }))),
    SOP: documents(procedures),
  },
  paths: {
    'FP470S1/': saveLines(form470, 'p16'),
    'FP522S1/': saveLines(form522, 'p13'),
    'FP495S1/': saveLines(form495, 'p18'),
    'FP1845S1/': saveLines(form1845, 'p20'),
  },
};
