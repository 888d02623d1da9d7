/*
 * Serves the check points of one audit and stores the auditor's answers to them. Reads turn each
 * line of the audit into a row, and the save finds its line again by the ids in the record. Both
 * sides build on fixedColumns, so a save is checked against the same values that the read sent
 * out. Answers go straight into the line objects of the audit, from which later rows are built.
 */
import { rows, saved } from '../../answers';
import { checkLayout, numbered, orNull, slotTests } from '../../layout';
import { BadRequest, type Call, type Module, type Slot, type Slots } from '../../module';
import { paged } from '../../select';
import { mediaOf } from '../media';
import type { Audit, AuditLine } from './data';
import { onAuditingPath } from './rows';
import { auditOf, queriedAudit } from './work';

/**
 * Status 0, an unanswered line, has no entry here, so its row gets a null CheckStatusName.
 */
const statuses: Record<string, string> = { 1: 'DONE', 2: 'NOT DONE', 3: 'NOT APPLICABLE', 4: 'NO ACCESS', 5: 'NEEDS REPAIR' };

/** The columns that the app sends back unchanged. */
const fixedColumns = (audit: Audit, line: AuditLine) => ({
  RMBDMCheckPointsDetIDPK: line.id,
  BDMCheckPoint: line.name,
  RMTechStatus: null,
  RMSupValue: null,
  RMSupStatus: null,
  RMSupRemarks: null,
  IsTypeofCheckpoints: false,
  SupStatusKey: 0,
  TechStatusKey: 0,
  RMCategoryKey: audit.subCategory.category.id,
  RMCategorySubKey: audit.subCategory.id,
  RMCategoryCheckPointKey: line.checkpointId,
  RMCategoryCheckPointDetKey: null,
  Remarks: null,
  IsActive: true,
  RMBDMCheckPointID: line.checkpointId,
  RMCCMComplaintID: audit.id,
});

const lineRow = ({ organisation }: Call, audit: Audit, line: AuditLine) => ({
  ...fixedColumns(audit, line),
  RMCheckPointName: line.name,
  IsMandatory: line.mandatory,
  RMCCMCheckStatusID: line.status,
  CheckStatusName: statuses[String(line.status)] ?? null,
  RMTechValue: line.value,
  RMTechRemarks: line.remarks,
  FAImage: mediaOf(organisation).some(({ form, owner, code }) => form === 865 && owner === String(line.id) && code === '23') ? 1 : 0,
});

/**
 * The strict comparison means that p1 must be the line id as a number, such as 60001000 for the
 * first line of audit 60001.
 */
function saveLine(call: Call, record: Slots) {
  const audit = auditOf(call, record.p21);
  const line = audit.lines.find(({ id }) => id === record.p1);
  if (!line) throw new BadRequest(`Audit ${audit.id} has no check point ${record.p1}`);
  const { time, user, text } = slotTests;
  const entry = orNull(text);
  const status = orNull((value: Slot) => String(value) in statuses);
  const row = fixedColumns(audit, line);
  // The three parts cover p1 to p11, p12 to p21 and p22 to p27, so adding or dropping an entry
  // shifts all later slots. The last entry makes p27 repeat the time in p25.
  const layout = [
    [line.id, line.name, entry, null, entry, null, null, null, 0, row.SupStatusKey, row.TechStatusKey],
    [row.RMCategoryKey, row.RMCategorySubKey, line.checkpointId, null, 0, 0, null, true, line.checkpointId, audit.id],
    [status, '0', user, time, user, record.p25],
  ].flat();
  // The check has to come before the assignment, so that a rejected record leaves its line as it
  // was.
  checkLayout(call, record, numbered(layout));
  Object.assign(line, { value: record.p3, remarks: record.p5, status: record.p22 });
}

/** The check points of an audit, their statuses, and the auditor's answers. */
export const auditChecklist: Module = {
  queries: {
    RMBDMCheckPointsID: onAuditingPath((slots, call) => {
      const audit = queriedAudit(call, 1000);
      return paged(
        audit.lines.map((line) => lineRow(call, audit, line)),
        slots,
      );
    }),
    RMCCMCheckStatusIDPK: onAuditingPath((_, call) => {
      queriedAudit(call, 1000);
      // Object keys are texts, so the ids are turned back into numbers; integer keys come in
      // ascending order, 1 to 5.
      return rows(Object.entries(statuses).map(([id, RMCheckStatusName]) => ({ RMCCMCheckStatusIDPK: Number(id), RMCheckStatusName })));
    }),
  },
  paths: {
    'FP865S1/': {
      headers: 'token',
      slots: 27,
      allowsEmpty: true,
      answer: (call) => {
        for (const record of call.records) saveLine(call, record);
        return saved(Number(call.slots.p1 ?? 0));
      },
    },
  },
};
