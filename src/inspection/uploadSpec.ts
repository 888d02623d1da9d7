import { readStored } from '@/platform/storage';
import type { Slots } from '@/shell/service';
import type { State } from '@/shell/store/initialState';
import type { InspectionWorkOrderRow } from '@/shell/store/records';
import type { Field } from '@/shell/store/reducer';
import type { ApprovalProcess } from '@/steps/approval/approvalProcess';
import type { SummaryGroup } from '@/steps/upload/UploadSummary';

import type { Author } from './kind';

/** What the upload page shows and sends for one kind of inspection. */
export type UploadSpec = {
  savePath: string;
  record(state: State, row: InspectionWorkOrderRow, author: Author): Slots;
  /** What the technician can still change in the record. */
  entries: readonly Field[];
  /** Whether every save of this inspection adds a record, instead of updating one by its id. */
  addsRecord(row: InspectionWorkOrderRow): boolean;
  approval: ApprovalProcess;
  /** The row's column that names the inspection in the approval. */
  documentColumn: string;
  titles: { barcode: string; after: string; signature: string };
  /** The summary's group for the readings page. */
  readings(state: Pick<State, 'InspectionLSParameterDetails' | 'SwitchOSCheckStatus'>): SummaryGroup;
};

export const inspectionApproval = (form: number, moduleCode: number, inboxKind: string): ApprovalProcess => ({
  flowCheck: {
    kind: 'INSPECTIONTAVROAPPROVAL',
    flag: 'INSPECTIONTAVROAPPROVAL',
    slots: async () => ({ p1: await readStored('EmployeeID') }),
  },
  inboxKind,
  listForm: form,
  requestForm: form,
  moduleCode,
  initialRemarks: 'Approval',
  closable: true,
});
