/*
 * Serves the pick lists of site statuses and self declarations, and stores what a technician
 * reports from them for a preventive work order. Each uploaded record is checked against a layout
 * derived from the list row it names, then merged into the report of its work order in
 * siteReports.
 */
import { rows, saved } from '../../answers';
import { checkLayout, numbered, slotTests } from '../../layout';
import { BadRequest, type Module, type Slot, type Slots } from '../../module';
import { perOrganisation } from '../../organisation';
import { findOrder } from './findOrder';

const { id, time, user } = slotTests;

/**
 * Status ids run from 1 to 5 and declaration ids from 11 to 14, so an id belongs to one list only.
 */
const statuses = [
  'Site ready for work',
  'Area occupied, work allowed',
  'Escort required',
  'Permit to work issued',
  'Restricted access',
].map((name, index) => ({ EmpTechSiteStatusIDPK: 1 + index, EmpTechSiteStatusName: name, IsStatus: 1, IsEmpStatusType: 0 }));

const declarations = (
  [
    ['I am wearing the required protective equipment', 1],
    ['The equipment is isolated and tagged out', 1],
    ['The work area is barricaded', 0],
    ['The occupants have been told about the shutdown', 0],
  ] as const
).map(([name, mandatory], index) => ({
  EmpTechSiteStatusIDPK: 11 + index,
  EmpTechSiteStatusName: name,
  IsStatus: 2,
  IsEmpStatusType: mandatory,
}));

type SiteReport = { statusId?: Slot; declared: Record<string, Slot> };

/** What was reported on arrival, by the work order's id. A later report replaces an earlier one. */
export const siteReports = perOrganisation(() => new Map<number, SiteReport>());

/**
 * The expected layout depends on the record itself: p3 chooses the list, p12 the row in it. Any p3
 * other than Site searches the declarations, and the layout then demands HS. The switch p6 is
 * expected as 1 when it is 1 and as 0 otherwise. The final p16 makes the last slot repeat the time
 * given in slot 16.
 */
function layoutOf({ p3: kind, p6: isOn, p12, p16 }: Slots) {
  const row = (kind === 'Site' ? statuses : declarations).find(({ EmpTechSiteStatusIDPK }) => EmpTechSiteStatusIDPK === p12);
  if (!row) throw new BadRequest(`No ${kind} row ${p12}`);
  const own = kind === 'Site' ? ['Site', row.IsStatus, null, null] : ['HS', row.IsStatus, row.IsEmpStatusType, isOn === 1 ? 1 : 0];
  return numbered([0, null, ...own, null, null, null, null, id, id, 1, null, user, time, user, p16]);
}

/** The site status and the self declaration, with which a preventive work order begins. */
export const siteStatus: Module = {
  queries: {
    STATUSDROPID: () => rows(statuses),
    STATUSAVAILDROPID: () => rows(declarations),
  },
  paths: {
    'FP1933S1/': {
      headers: 'token',
      slots: 18,
      allowsEmpty: true,
      // A report is built up over several records: a Site record sets statusId, and an HS record
      // for row 11 sets declared['11'], leaving the other entries as they were. The answer carries
      // the number of work orders with a report, not the number of records sent.
      answer: (call) => {
        const reports = siteReports(call.organisation);
        for (const record of call.records) {
          checkLayout(call, record, layoutOf(record));
          const order = findOrder(call.organisation, 'preventive', record.p11);
          if (!order) throw new BadRequest(`No work order ${record.p11}`);
          const report = reports.get(order.id) ?? { declared: {} };
          if (record.p3 === 'Site') report.statusId = record.p12;
          else report.declared[String(record.p12)] = record.p6;
          reports.set(order.id, report);
        }
        return saved(reports.size);
      },
    },
  },
};
