import type { Slots } from '@/shell/service';
import { cleanText } from '@/shell/service/cleanText';
import { sameId } from '@/shell/store/compare';
import type { Value } from '@/shell/store/records';
import { atLeastOne } from '@/steps/record/wholeMinutes';

import type { WorkRecordForm } from './workRecord';

/** The technician record of house-keeping work orders and washroom jobs. */
export const houseKeepingRecord: WorkRecordForm = {
  form: 914,
  build: ({ recordId, key, startTime, endTime, minutes, remarks, occupant, userId }) => ({
    p1: recordId,
    p2: '1',
    p3: startTime,
    p4: endTime,
    p5: atLeastOne(minutes),
    p6: remarks === null ? null : cleanText(remarks),
    p7: '0',
    p8: null,
    p9: '0',
    p10: occupant?.name ?? null,
    p11: occupant?.contact ?? null,
    p12: occupant?.email ?? null,
    p13: '',
    p14: '',
    p15: occupant?.remarks ?? null,
    p16: occupant?.rating ?? null,
    p17: '0',
    p18: null,
    p19: key ?? null,
    p20: '1',
    p21: '0',
    p22: userId,
    p23: endTime,
    p24: userId,
    p25: endTime,
  }),
};

const significantDigits = (number: string) => number.replace(/e.*|\D/gi, '').replace(/^0+|0+$/g, '');

/**
 * A typed value goes as a number where it is one ("007", "12."), and as typed otherwise ("1,5") or where a number can't
 * hold all its digits. Only blanks count as empty.
 */
export function asNumberIfNumeric(value: Value): Value {
  if (String(value).trim() === '') return '';
  const isNumeric = typeof value === 'string' && /^[+-]?(\d+(\.\d*)?|\.\d+)(e[+-]?\d+)?$/i.test(value.trim());
  return isNumeric && significantDigits(value) === significantDigits(String(Number(value))) ? Number(value) : value;
}

const notAttended = 4;

type LineContext = {
  /** The last change to the checklist was "Set All Done" or "Set All Not Done". */
  isBulk: boolean;
  userId: string | null;
  time: string;
};

/** One checklist line of a house-keeping work order or washroom job, for "FP522S1/". */
export const houseKeepingLineRecord = (line: Readonly<Record<string, Value>>, { isBulk, userId, time }: LineContext): Slots => ({
  p1: line.PPMSSWorkOrderDetIDPK ?? null,
  p2: line.PPMSSWorkOrderDetailCode || '',
  p3: asNumberIfNumeric(line.SSCreDetValue || ''),
  p4: line.SSCreDetOrderKey ?? null,
  p5: (isBulk ? line.Remarks : line.SSCreDetEmpRemarks) || '',
  p6: line.SSCreDetStatusKey || 0,
  p7: line.SSCreDetDuration || 0,
  p8: line.SSCreDetMin || 0,
  p9: line.SSCreDetMax || 0,
  p10: line.IsSSCreDetMandatory || false,
  p11: false,
  p12: line.SSCreDetEmpRemarks || null,
  p13: line.PPMSSCreationWorkOrderID || null,
  p14: line.PPMCheckPointID || null,
  p15: sameId(line.PPMCheckStatusID, 0) ? notAttended : (line.PPMCheckStatusID ?? null),
  p16: true,
  p17: false,
  p18: userId,
  p19: time,
  p20: userId,
  p21: time,
});
