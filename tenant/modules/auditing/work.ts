import { notSaved, refused, rows, saved, seekPassed } from '../../answers';
import { formatDateTime } from '../../dates';
import { checkLayout, numbered, slotTests, type SlotRule } from '../../layout';
import { BadRequest, type Call, type Module, type Slot, type Slots } from '../../module';
import { perOrganisation } from '../../organisation';
import { claimAnswer } from '../claimAnswers';
import { auditRecordIdOf, findAudit, type Audit } from './data';
import { onAuditingPath } from './rows';

const { id, time, cleaned, user } = slotTests;

export function auditOf({ organisation }: Call, key: Slot): Audit {
  const audit = findAudit(organisation, key);
  if (!audit) throw new BadRequest(`No audit ${key}`);
  return audit;
}

/** The audit in p1 of a query. Every slot that `filled` doesn't name must be null. */
export function queriedAudit(call: Call, size: number, filled: Record<string, SlotRule> = {}): Audit {
  checkLayout(call, call.slots, { ...numbered(Array(10).fill(null)), p1: id, ...filled, PageIndex_int: 1, PageSize_int: size });
  return auditOf(call, call.slots.p1);
}

/** The auditor record of each audit as it was saved last, by the audit's id. */
export const auditorRecords = perOrganisation(() => new Map<number, Slots>());

const minutes = (value: Slot) => Number.isInteger(value) && Number(value) >= 1;
const employee = (value: Slot, { person }: Call) => value === String(person?.employeeId);

/** `prefix` is the letter of the record's keys. */
function auditOfRecord(call: Call, prefix: 'p' | 'P'): Audit {
  if (call.records.length !== 1) throw new BadRequest('An audit has one auditor record');
  const slot = (position: number) => call.slots[`${prefix}${position}`];
  const audit = auditOf(call, slot(15));
  const ownRecord = (value: Slot) => String(value) === String(audit.recordId);
  // A resumed audit sends its first start back as it was listed.
  const start = (value: Slot) => time(value) || (value !== null && value === audit.saved.start);
  const layout = [
    [ownRecord, '1', start, time, minutes, cleaned, null, null, null, null, null],
    ['0', null, employee, id, '1', '0', user, slot(4), user, slot(4)],
  ].flat();
  checkLayout(call, call.slots, Object.fromEntries(layout.map((rule, index) => [`${prefix}${index + 1}`, rule])));
  return audit;
}

const closed = () => refused('This audit is closed');

/** Starting an audit, its standby, and the auditor record that closes it. */
export const auditWork: Module = {
  writes: ['RMBDMWORKINPROCESS', 'RMBDMSTANDBY'],
  queries: {
    RMBDMWORKINPROCESS: onAuditingPath((_, call) => {
      const audit = queriedAudit(call, 10, { p9: time });
      if (audit.step === 'closed') return closed();
      audit.step = 'working';
      const isRepeated = audit.recordId !== null;
      audit.recordId ??= auditRecordIdOf(audit.id);
      return claimAnswer(call.organisation, 'BDMWORKINPROCESS', audit.recordId, isRepeated);
    }),
    RMBDMSTANDBY: onAuditingPath((_, call) => {
      const audit = queriedAudit(call, 10, { p6: cleaned, p9: time });
      if (audit.step === 'closed') return closed();
      audit.step = 'standby';
      return rows([]);
    }),
  },
  paths: {
    'FP907S2/': {
      headers: 'token',
      slots: 21,
      answer: (call) => (auditOfRecord(call, 'P').step === 'closed' ? notSaved('Record already exists', '201') : seekPassed()),
    },
    'FP907S1/': {
      headers: 'token',
      slots: 21,
      answer: (call) => {
        const { slots } = call;
        const audit = auditOfRecord(call, 'p');
        audit.saved = { start: audit.saved.start ?? formatDateTime(new Date(String(slots.p3))), remarks: slots.p6 };
        // A standby sends the same record, right after its own query.
        if (audit.step !== 'standby') audit.step = 'closed';
        auditorRecords(call.organisation).set(audit.id, slots);
        return saved(Number(slots.p1));
      },
    },
  },
};
