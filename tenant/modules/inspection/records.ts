import { saved } from '../../answers';
import { isDateTime } from '../../dates';
import { BadRequest, type Call, type Module, type Slot, type Slots } from '../../module';
import { frequencies, inspectionsOf, type Kind } from './data';
import { meterParameters } from './parameters';

/** By slot: the value that it must have, or a test of it. */
type Layout = Record<string, Slot | ((value: Slot) => boolean)>;

function check(record: Slots, layout: Layout): void {
  for (const [slot, expected] of Object.entries(layout)) {
    const isRight = typeof expected === 'function' ? expected(record[slot]) : record[slot] === expected;
    if (!isRight) throw new BadRequest(`${slot} can't be ${JSON.stringify(record[slot])}`);
  }
}

const isText = (value: Slot) => typeof value === 'string';
const isTextOrNull = (value: Slot) => value === null || isText(value);
const isCleanOrNull = (value: Slot) => value === null || (isText(value) && /^[A-Za-z0-9 ]*$/.test(value));
const isStatus = (value: Slot) => value === 1 || value === 2;

/** The four slots that end a record: created by and at, modified by and at. */
const authorFrom = (first: number, { person }: Call, record: Slots): Layout => ({
  [`p${first}`]: String(person?.id),
  [`p${first + 1}`]: isDateTime,
  [`p${first + 2}`]: String(person?.id),
  [`p${first + 3}`]: record[`p${first + 1}`],
});

function inspectionOf({ organisation }: Call, kind: Kind, owner: Slot) {
  const found = inspectionsOf(organisation).find((one) => one.kind === kind && one.ownerId === owner);
  if (!found) throw new BadRequest(`No ${kind} with the asset record ${owner}`);
  return found;
}

function saveReading(call: Call, record: Slots): void {
  const inspection = inspectionOf(call, 'logSheet', record.p13);
  const parameter = meterParameters.find(({ DSMMeterFormatIDPK }) => DSMMeterFormatIDPK === record.p14);
  if (!parameter) throw new BadRequest(`No meter parameter ${record.p14}`);
  check(record, { p1: 0, p2: 0, p9: 0, p10: 0, p11: false, p12: null, p20: true, p21: false, ...authorFrom(22, call, record) });
  check(record, {
    p3: parameter.DSMRangeFrom || '',
    p4: parameter.DSMRangeTo || '',
    p5: parameter.LastReading || '',
    p6: isText,
    p7: parameter.IsDSMMetReMandatory,
    p8: isText,
    p15: parameter.DSMMeasurableFactorID ?? 0,
    p16: parameter.DSMMeasurableFactorID1 ?? 0,
    p17: parameter.DSMMeasurableFactorID2 ?? 0,
    p18: parameter.DSMMeasurableFactorID3 ?? 0,
    p19: parameter.DSMMeasurableFactorID4 ?? 0,
  });
  inspection.readings = [...inspection.readings.filter(({ p14 }) => p14 !== record.p14), record];
}

function saveLogSheet(call: Call) {
  const { slots } = call;
  const inspection = inspectionOf(call, 'logSheet', slots.p12);
  check(slots, { p1: 0, p2: null, p5: 0, p7: 0, p8: 0, p9: false, p10: null, p13: true, p14: false, ...authorFrom(15, call, slots) });
  check(slots, { p3: (start) => start === null || isDateTime(start), p4: slots.p16, p6: isTextOrNull, p11: isStatus });
  inspection.records.push(slots);
  inspection.status = 'CLOSED';
  return saved(inspection.ownerId * 10 + inspection.records.length);
}

function saveOperationStatus(call: Call) {
  const { slots } = call;
  const inspection = inspectionOf(call, 'operationStatus', slots.p14);
  check(slots, { p2: 1, p3: 0, p9: false, p10: null, p16: true, p17: false, ...authorFrom(18, call, slots) });
  check(slots, {
    p1: inspection.statusDetailId,
    p11: frequencies[inspection.frequency],
    p12: inspection.workOrderId,
    p13: inspection.assetId,
  });
  check(slots, {
    p4: slots.p15 === 1 ? 'OK' : 'NOT OK',
    p5: isTextOrNull,
    p6: isTextOrNull,
    p7: isCleanOrNull,
    p8: isCleanOrNull,
    p15: isStatus,
  });
  inspection.records = [slots];
  inspection.status = 'CLOSED';
  return saved(inspection.statusDetailId);
}

/** Meter readings, and the records that close an inspection. */
export const inspectionRecords: Module = {
  paths: {
    'FP1020S1/': { headers: 'token', slots: 18, answer: saveLogSheet },
    'FP1021S1/': {
      headers: 'token',
      slots: 25,
      allowsEmpty: true,
      answer: (call) => {
        for (const record of call.records) saveReading(call, record);
        return saved(call.records.length);
      },
    },
    'FP1022S1/': { headers: 'token', slots: 21, answer: saveOperationStatus },
  },
};
