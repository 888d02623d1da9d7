import type { EmployeelistParams } from '@/shell/navigation/routes';
import { positional, type Slots } from '@/shell/service';
import type { Form } from '@/shell/service/envelopes';
import type { Id, Value } from '@/shell/store/records';
import type { EmployeeRow } from '@/shell/store/rows/materials';

export type EmployeeMode = EmployeelistParams['PPmemployee'];

/** The work order that employees are assigned to. Only breakdowns use the stage: "1" analysis, "2" execution. */
export type Job = { key: Value; stage: '1' | '2' };

/** How the list of assigned employees is requested and read. */
export type ListOptions = {
  path?: string;
  selectKey: string;
  size: number;
  /** False for the work order's own technician. */
  isAssisted(row: EmployeeRow): boolean;
  /** An answer without assisted employees empties the table. Otherwise it leaves the table as it is. */
  emptiesTable?: boolean;
};

type Assignment = Job & { employee: Id | null; user: Value; time: string };

type EmployeeForm = {
  form: Form;
  keyColumn: string;
  candidates: { size: number; filters(job: Job): Slots; searchSlots: readonly number[] };
  /** The picker opens with the list that it showed last, while there is one. */
  reusesCandidates?: boolean;
  assigned: ListOptions & { filters(job: Job): Slots };
  /** What differs in the picker's reload after an insert. */
  afterInsert?: Partial<ListOptions>;
  idColumn: string;
  insertPath: string;
  record(assignment: Assignment): Slots;
  /** What differs in the record when the upload sends it once more. */
  atUpload?(assignment: Assignment): Slots;
  deleteKind: string;
};

const isFalse = (flag: Value) => flag === false || flag === 0 || flag === '0' || flag === '';
const asJson = (id: Id | null) => (id === null ? null : JSON.stringify(id));

/** The text columns of the breakdown form, all of which are searched. */
const breakdownSearchSlots = [
  11, 12, 17, 30, 31, 33, 34, 36, 37, 39, 40, 42, 43, 45, 46, 48, 49, 51, 52, 54, 55, 57, 58, 60, 61, 63, 64, 66, 67, 69, 71, 72, 73, 74,
  75, 77, 78, 80, 81, 83, 84, 86, 87, 89, 90, 92, 93, 95, 96, 98, 99, 101, 102, 103, 104, 106, 107, 108, 109, 111, 112, 114, 115, 117, 118,
  120, 121, 123, 124, 126, 127, 129, 130, 132, 133, 135, 136, 137, 139, 140, 142, 147, 148, 149, 150, 151, 152,
];
const breakdownFilters = ({ key, stage }: Job) => ({ p10: stage, p21: key ?? 0, p22: '1' });
const serviceBasedFilters = ({ key }: Job) => ({ p8: '0', p13: key ?? 0 });

export const employeeForms: Record<EmployeeMode, EmployeeForm> = {
  BDM: {
    form: 297,
    keyColumn: 'ComplaintIDPK',
    candidates: { size: 1000, filters: breakdownFilters, searchSlots: breakdownSearchSlots },
    assigned: { selectKey: 'CCMEmployeeID', size: 1000, filters: breakdownFilters, isAssisted: (row) => isFalse(row.IsPrimaryEmployee) },
    idColumn: 'CCMEmployeeIDPK',
    insertPath: 'FP297S1/',
    // prettier-ignore
    record: ({ key, stage, employee, user, time }) => positional([
      '0', '', false, null, null, stage, 0, 0, false, false,
      false, false, 0, false, null, asJson(employee), key ?? '0', '1', '0', user,
      time, user, time,
    ]),
    deleteKind: 'SECONDARYEMPDELETE',
  },
  PPM: {
    form: 473,
    keyColumn: 'PPMCreationAssetIDPK',
    candidates: { size: 1000, filters: ({ key }) => ({ p8: false, p13: key ?? '0' }), searchSlots: [51, 52] },
    assigned: {
      selectKey: 'PPMEMPLOYEEDETID',
      size: 10,
      filters: ({ key }) => ({ p11: '0', p13: key ?? '0' }),
      isAssisted: (row) => Number(row.IsPrimaryEmployee) !== 1,
    },
    afterInsert: { isAssisted: (row) => (row.IsPrimaryEmployee ?? null) === null, emptiesTable: true },
    idColumn: 'PPMEmployeeDetIDPK',
    insertPath: 'FP473S19/',
    // prettier-ignore
    record: ({ key, employee, user, time }) => positional([
      0, '1', null, '0', null, null, '2', null, '0', null,
      key ?? '0', asJson(employee), '1', '0', user, time, user, time,
    ]),
    atUpload: ({ employee }) => ({ p1: null, p12: employee }),
    deleteKind: 'PPMSECONDARYEMPDELETE',
  },
  HouseKeeping: {
    form: 524,
    keyColumn: 'PPMSSCreationWorkOrderIDPK',
    candidates: { size: 10, filters: ({ key }) => ({ p3: false, p4: false, p12: key ?? 0 }), searchSlots: [64] },
    reusesCandidates: true,
    assigned: {
      selectKey: 'PPMSSEmployeeDetID',
      size: 100,
      filters: ({ key }) => ({ p9: '0', p12: key ?? 0, p13: true }),
      isAssisted: (row) => isFalse(row.IsSSEmpPrimaryEmployee),
    },
    idColumn: 'PPMSSEmployeeDetIDPK',
    insertPath: 'FP524S1/',
    // prettier-ignore
    record: ({ key, employee, user, time }) => positional([
      '0', '1', '0', '0', '0', '0', null, '0', '0', null,
      employee, key ?? null, '1', '0', user, time, user, time,
    ]),
    atUpload: () => ({ p9: '1' }),
    deleteKind: 'PPMSSSECONDARYEMPDELETE',
  },
  ServiceBased: {
    form: 497,
    keyColumn: 'PPMSBCreationWorkOrderIDPK',
    candidates: { size: 100, filters: serviceBasedFilters, searchSlots: [65] },
    reusesCandidates: true,
    assigned: {
      selectKey: 'PPMSBEmployeeID',
      size: 100,
      filters: serviceBasedFilters,
      isAssisted: (row) => isFalse(row.IsSBEmpPrimaryEmployee),
    },
    idColumn: 'PPMSBEmployeeIDPK',
    insertPath: 'FP497S1/',
    // prettier-ignore
    record: ({ key, employee, user, time }) => positional([
      null, null, '0', '0', null, null, null, '0', null, null,
      null, employee, key ?? null, '', '1', '0', user, time, user, time,
    ]),
    deleteKind: 'PPMSSSECONDARYEMPDELETE',
  },
};
