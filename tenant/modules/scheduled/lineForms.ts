/*
 * Describes the records by which checklist lines are saved, one form per kind of line. Each form
 * lists, slot by slot, either the value that the line and its order dictate or a test for what may
 * vary. The order of that list is the contract: `entries` points into it by slot name.
 */
import { orNull, slotTests, type SlotRule } from '../../layout';
import type { Slot } from '../../module';
import type { Line, MaintenancePlan, PlannedOrder } from './data';
import { statusNames } from './lines';

const isText = slotTests.text;
const isTextOrNull = orNull(isText);
/**
 * Takes 1 and '1' alike. Zero, the status of an untouched line, does not pass.
 */
const isStatus = (value: Slot) => String(value) in statusNames;
const oneOf =
  (...values: Slot[]) =>
  (value: Slot) =>
    values.includes(value);

/** A form that saves lines: its slots up to the four audit slots at the end, and where the entries are. */
export type LineForm = {
  plan: MaintenancePlan;
  /**
   * The length of `expected` plus the four audit slots, such as 21 + 4 = 25 for form 470.
   */
  slots: number;
  expected(line: Line, order: PlannedOrder): readonly SlotRule[];
  entries: Record<'status' | 'value' | 'remarks', string>;
};

/**
 * Relies on line ids being the order id times 1000 plus the index: 30001004 is in position 5.
 */
const position = (line: Line) => (line.id % 1000) + 1;

// prettier-ignore
export const form470: LineForm = {
  plan: 'preventive',
  slots: 25,
  // A limit that is null or 0 may come as '0' or 0; any other must be repeated.
  expected: (line, order) => [
    line.id, `PD${line.id}`, isText, position(line), isText,
    '', null, 'Technician', 5, line.min || oneOf('0', 0),
    line.max || oneOf('0', 0), line.mandatory || 0, 0, line.officeRemarks ?? '', 310,
    order.id, line.checkpointId, (status) => status === null || isStatus(status), 0, true,
    0,
  ],
  entries: { status: 'p18', value: 'p3', remarks: 'p5' },
};

// prettier-ignore
export const form522: LineForm = {
  plan: 'houseKeeping',
  slots: 21,
  // A reading in p3 is a number, empty, or text that is no number: 12 passes, '12' does not.
  expected: (line, order) => [
    line.id, `HD${line.id}`, (value) => typeof value === 'number' || value === '' || Number.isNaN(Number(value)), position(line), isText,
    0, 5, line.min || 0, line.max || 0, line.mandatory,
    false, isTextOrNull, order.id, line.checkpointId, isStatus,
    true, false,
  ],
  entries: { status: 'p15', value: 'p3', remarks: 'p12' },
};

// prettier-ignore
export const form495: LineForm = {
  plan: 'serviceBased',
  slots: 28,
  expected: (line, order) => [
    line.id, `SD${line.id}`, isText, position(line), '',
    '', oneOf(5, '00:05'), isText, null, 'Technician',
    5, line.min || 0, line.max || 0, isTextOrNull, line.mandatory || null,
    false, null, order.id, line.checkpointId, isStatus,
    0, 420, true, false,
  ],
  entries: { status: 'p20', value: 'p3', remarks: 'p8' },
};

/** The sub-lines of a preventive line. */
// prettier-ignore
export const form1845: LineForm = {
  plan: 'preventive',
  slots: 29,
  // Dropping the last digit of a sub-line's checkpoint gives its parent's: 70001 belongs to 7000.
  expected: (subLine, order) => [
    subLine.id, null, null, isTextOrNull, null,
    isTextOrNull, null, null, null, null,
    subLine.min, subLine.max, false, false, false,
    null, null, null, null, order.id,
    Math.floor(subLine.checkpointId / 10), subLine.checkpointId, (status) => status === 0 || isStatus(status), true, false,
  ],
  entries: { status: 'p23', value: 'p4', remarks: 'p6' },
};
