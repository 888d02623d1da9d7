/*
 * Takes in three kinds of upload: a log sheet, a batch of meter readings, and an operation status.
 * Each handler finds the inspection by its kind and asset record, compares the slots with what
 * that inspection or parameter calls for, and changes the inspection only after that. Log sheets
 * and operation statuses are added to the records and close the inspection; readings are kept
 * apart and leave its status alone.
 */
import { saved } from '../../answers';
import { checkLayout, orNull, slotTests } from '../../layout';
import { BadRequest, type Call, type Module, type Slot, type Slots } from '../../module';
import { frequencies, inspectionsOf, type Kind } from './data';
import { meterParameters } from './parameters';

const { text, time, cleaned, user } = slotTests;
/**
 * Only the numbers pass; the text "1" does not.
 */
const isStatus = (value: Slot) => value === 1 || value === 2;

/** The four slots that end a record: created by and at, modified by and at. */
const authorFrom = (first: number, record: Slots) => ({
  [`p${first}`]: user,
  [`p${first + 1}`]: time,
  [`p${first + 2}`]: user,
  [`p${first + 3}`]: record[`p${first + 1}`],
});

/**
 * The comparison is strict, so the owner must come as a number. The kind keeps a log sheet's
 * record from being used for an operation status.
 */
function inspectionOf({ organisation }: Call, kind: Kind, owner: Slot) {
  const found = inspectionsOf(organisation).find((one) => one.kind === kind && one.ownerId === owner);
  if (!found) throw new BadRequest(`No ${kind} with the asset record ${owner}`);
  return found;
}

function saveReading(call: Call, record: Slots): void {
  const inspection = inspectionOf(call, 'logSheet', record.p13);
  const parameter = meterParameters.find(({ DSMMeterFormatIDPK }) => DSMMeterFormatIDPK === record.p14);
  if (!parameter) throw new BadRequest(`No meter parameter ${record.p14}`);
  checkLayout(call, record, { p1: 0, p2: 0, p9: 0, p10: 0, p11: false, p12: null, p20: true, p21: false, ...authorFrom(22, record) });
  // A limit or last reading of 0 is expected as an empty text, just like a missing one: the motor
  // current starts at 0, so p3 must be empty. Missing factor ids are expected as 0 instead.
  checkLayout(call, record, {
    p3: parameter.DSMRangeFrom || '',
    p4: parameter.DSMRangeTo || '',
    p5: parameter.LastReading || '',
    p6: text,
    p7: parameter.IsDSMMetReMandatory,
    p8: text,
    p15: parameter.DSMMeasurableFactorID ?? 0,
    p16: parameter.DSMMeasurableFactorID1 ?? 0,
    p17: parameter.DSMMeasurableFactorID2 ?? 0,
    p18: parameter.DSMMeasurableFactorID3 ?? 0,
    p19: parameter.DSMMeasurableFactorID4 ?? 0,
  });
  // Drops the earlier reading of this parameter before adding the new one, so there is at most one
  // for each.
  inspection.readings = [...inspection.readings.filter(({ p14 }) => p14 !== record.p14), record];
}

function saveLogSheet(call: Call) {
  const { slots } = call;
  const inspection = inspectionOf(call, 'logSheet', slots.p12);
  checkLayout(call, slots, { p1: 0, p2: null, p5: 0, p7: 0, p8: 0, p9: false, p10: null, p13: true, p14: false, ...authorFrom(15, slots) });
  // The time in p4 must be the very one in p16, where the record says when it was created.
  checkLayout(call, slots, { p3: orNull(time), p4: slots.p16, p6: orNull(text), p11: isStatus });
  inspection.records.push(slots);
  inspection.status = 'CLOSED';
  // The record is already added, so the count includes it: the first save for work order 63101
  // answers 631011.
  return saved(inspection.workOrderId * 10 + inspection.records.length);
}

function saveOperationStatus(call: Call) {
  const { slots } = call;
  const inspection = inspectionOf(call, 'operationStatus', slots.p14);
  checkLayout(call, slots, { p2: 1, p3: 0, p9: false, p10: null, p16: true, p17: false, ...authorFrom(18, slots) });
  checkLayout(call, slots, {
    p1: inspection.statusDetailId,
    p11: frequencies[inspection.frequency],
    p12: inspection.workOrderId,
    p13: inspection.assetId,
  });
  // The text in p4 must agree with the code in p15: OK for 1, NOT OK for 2.
  checkLayout(call, slots, {
    p4: slots.p15 === 1 ? 'OK' : 'NOT OK',
    p5: orNull(text),
    p6: orNull(text),
    p7: orNull(cleaned),
    p8: orNull(cleaned),
    p15: isStatus,
  });
  // With a status detail the upload replaces what was there; without one it is added to the
  // earlier records.
  inspection.records = inspection.statusDetailId === null ? [...inspection.records, slots] : [slots];
  inspection.status = 'CLOSED';
  return saved(inspection.statusDetailId ?? inspection.workOrderId);
}

/** Meter readings, and the records that close an inspection. */
export const inspectionRecords: Module = {
  paths: {
    'FP1020S1/': { headers: 'token', slots: 18, answer: saveLogSheet },
    'FP1021S1/': {
      headers: 'token',
      slots: 25,
      allowsEmpty: true,
      // Readings are stored in the order sent, so the later of two for one parameter stays. An
      // empty batch changes nothing and answers 0.
      answer: (call) => {
        for (const record of call.records) saveReading(call, record);
        return saved(call.records.length);
      },
    },
    'FP1022S1/': { headers: 'token', slots: 21, answer: saveOperationStatus },
  },
};
