/*
 * Checks and stores the technician's record of a scheduled work order, for three plans whose forms
 * differ in length and slot order. Each Form describes one plan, and seek and save build the two
 * paths from it. Both go through orderOf, which validates the slots and finds the order; seek
 * changes nothing, while save updates the order and keeps the raw slots in workRecords.
 */
import { notSaved, saved, seekPassed } from '../../answers';
import { formatDateTime } from '../../dates';
import { checkLayout, numbered, orNull, slotTests, type SlotRule } from '../../layout';
import { BadRequest, type Call, type Module, type Path, type Slot, type Slots } from '../../module';
import { perOrganisation } from '../../organisation';
import type { MaintenancePlan, Saved } from './data';
import { findOrder } from './findOrder';

const { id, time, text, cleaned, rating, user } = slotTests;
/**
 * Takes whole numbers from 1 up; 0, 1.5 and the text '30' all fail.
 */
const minutes = (value: Slot) => typeof value === 'number' && Number.isInteger(value) && value >= 1;
/** A resumed preventive work order sends its first start back as it was listed. */
const start = (value: Slot) => time(value) || /^\d\d-\d\d-\d{4} \d\d:\d\d:\d\d$/.test(String(value));
/** The active and deleted flags, then who created and changed the record, and when. */
const tail = ['1', '0', user, time, user, time];

/**
 * The slot names in key and occupant must agree with the positions in layout, counted from p1, and
 * the layout must have as many entries as slots says. In the preventive form the work order id is
 * the 17th entry, hence the key p17.
 */
type Form = {
  plan: MaintenancePlan;
  slots: number;
  layout(record: Slots, step: 'seek' | 'save'): readonly SlotRule[];
  key: string;
  occupant: Record<'occupantName' | 'occupantContact' | 'occupantEmail' | 'occupantRemarks' | 'rating', string>;
};

const preventive: Form = {
  plan: 'preventive',
  slots: 23,
  // With p2 as '2' the save expects p4 to repeat p3, and neither occupant details nor a rating.
  // The seek demands '1' in p2 and null in p16, where the save also takes an id.
  layout: ({ p2, p3 }, step) =>
    p2 === '2' && step === 'save'
      ? [id, '2', time, p3, minutes, cleaned, '0', null, null, null, null, null, null, 0, '0', null, id, ...tail]
      : [
          [id, '1', start, time, minutes, cleaned, '0'],
          [cleaned, text, text, null, time, cleaned, rating],
          ['0', step === 'seek' ? null : orNull(id), id, ...tail],
        ].flat(),
  key: 'p17',
  occupant: { occupantName: 'p8', occupantContact: 'p9', occupantEmail: 'p10', occupantRemarks: 'p13', rating: 'p14' },
};

/** A washroom job sends this form too, with null for the remarks and the occupant. */
const houseKeeping: Form = {
  plan: 'houseKeeping',
  slots: 25,
  layout: () =>
    [
      [id, '1', time, time, minutes, orNull(cleaned), '0', null, '0'],
      [orNull(text), orNull(text), orNull(text), '', '', orNull(text), orNull(rating)],
      ['0', null, id, ...tail],
    ].flat(),
  key: 'p19',
  occupant: { occupantName: 'p10', occupantContact: 'p11', occupantEmail: 'p12', occupantRemarks: 'p15', rating: 'p16' },
};

const serviceBased: Form = {
  plan: 'serviceBased',
  slots: 27,
  // Two more entries than in the house keeping form stand before the occupant block, so its slots
  // and the key sit two places later.
  layout: () =>
    [
      [id, '1', time, time, minutes, cleaned, '0', null, null, null, '0'],
      [text, text, text, '', '', text, rating],
      ['', null, id, ...tail],
    ].flat(),
  key: 'p21',
  occupant: { occupantName: 'p12', occupantContact: 'p13', occupantEmail: 'p14', occupantRemarks: 'p17', rating: 'p18' },
};

/** The technician record of each work order as it was saved last, by the work order's id. */
export const workRecords = perOrganisation(() => new Map<number, Slots>());

/**
 * Ids are compared as text because they may arrive as numbers or as texts. The layout is checked
 * first, so the key slot has passed its rule before it is used to look up the order.
 */
function orderOf(call: Call, form: Form, step: 'seek' | 'save') {
  const { slots, records, organisation } = call;
  if (records.length !== 1) throw new BadRequest('A work order has one technician record');
  checkLayout(call, slots, numbered(form.layout(slots, step)));
  const order = findOrder(organisation, form.plan, slots[form.key]);
  if (!order) throw new BadRequest(`No work order ${slots[form.key]}`);
  if (String(slots.p1) !== String(order.recordId)) throw new BadRequest(`Record ${slots.p1} does not belong to work order ${order.id}`);
  return order;
}

const seek = (form: Form): Path => ({
  headers: 'token',
  slots: form.slots,
  answer: (call) => (orderOf(call, form, 'seek').step === 'closed' ? notSaved('Record already exists', '201') : seekPassed()),
});

const save = (form: Form): Path => ({
  headers: 'token',
  slots: form.slots,
  answer: (call) => {
    const { slots } = call;
    const order = orderOf(call, form, 'save');
    // Turns the slot names of the form into their values, for example occupantName from p8 in the
    // preventive form. Null slots are copied as well and replace what was saved before.
    const occupant: Saved = Object.fromEntries(Object.entries(form.occupant).map(([name, slot]) => [name, slots[slot]]));
    // The first start survives later saves. A resumed order may send it back in the day-first list
    // format, which the Date constructor does not reliably parse, so p3 is parsed only while no
    // start is saved.
    const firstStart = order.saved.start ?? formatDateTime(new Date(String(slots.p3)));
    order.saved = { ...order.saved, ...occupant, start: firstStart, remarks: slots.p6 };
    // A standby sends the same record, right after its own query.
    if (order.step !== 'standby' || slots.p2 === '2') order.step = 'closed';
    workRecords(call.organisation).set(order.id, slots);
    return saved(Number(slots.p1));
  },
});

/** The technician records of scheduled work orders: standby, upload and defect close. */
export const plannedWorkRecords: Module = {
  paths: {
    'FP784S2/': seek(preventive),
    'FP784S1/': save(preventive),
    'FP914S2/': seek(houseKeeping),
    'FP914S1/': save(houseKeeping),
    'FP910S2/': seek(serviceBased),
    'FP910S1/': save(serviceBased),
  },
};
