/*
 * Holds the differences between the analysis and the execution record as data, so that the loading
 * and the display need no branches for form numbers or column names. The column names must match
 * what the service returns, since rows are read by these strings and a misspelled one compiles and
 * shows as empty.
 */
import type { AnalysisdetailsParams } from '@/shell/navigation/routes';
import type { Value } from '@/shell/store/records';

export type Row = Readonly<Record<string, Value>>;

/** What differs between the views of the analysis record and the execution record. */
export type RecordView = {
  /**
   * Used both to select the record and to list its attachments.
   */
  form: 700 | 701;
  selectKey: string;
  /**
   * The request parameter that carries the work order's id; it differs between the two forms.
   */
  workOrderSlot: string;
  /**
   * The column of the loaded record whose value its attachments are listed under.
   */
  idColumn: string;
  employeeStage: '1' | '2';
  times: { minutes: string; start: string; end: string };
  /** The technician's details, as label and column. */
  details: readonly (readonly [string, string])[];
};

export const recordViews: Record<AnalysisdetailsParams['stage'], RecordView> = {
  exeopen: {
    form: 700,
    selectKey: 'CCMComplaintsAnaAddOnID',
    workOrderSlot: 'p35',
    idColumn: 'CCMComplaintsAnaAddOnIDPK',
    employeeStage: '1',
    times: { minutes: 'CCMTotal', start: 'CCMStartDateTime', end: 'CCMEndDateTime' },
    details: [
      ['Name', 'FirstName'],
      ['Observation', 'Observation'],
      ['Remarks', 'CCMEmpRemarks'],
      ['Root Cause', 'CCMRootCauseame'],
    ],
  },
  execlose: {
    form: 701,
    selectKey: 'CCMComplaintsExecuAddOnID',
    workOrderSlot: 'p38',
    idColumn: 'CCMComplaintsExecuAddOnIDPK',
    employeeStage: '2',
    times: { minutes: 'BDMTotal', start: 'BDMStartDateTime', end: 'BDMEndDateTime' },
    details: [
      ['Name', 'FirstName'],
      ['Observation', 'CCMObservName'],
      ['CarriedOut', 'ServiceCarriedOut'],
      ['Corrective Action', 'CorrectiveAction'],
    ],
  },
};

/**
 * Both 1 and "1" count as closed. A missing record or column gives NaN, and null gives 0, so
 * neither does.
 */
export const isClosedInAnalysis = (record: Row | undefined): boolean => Number(record?.IsAnaliyseClosed) === 1;

export const approvalColumns = [
  ['Approval Date', 'ApprovalDate'],
  ['SentFromUserName', 'SentFromUserName'],
  ['StatusName', 'StatusName'],
  ['FormName', 'FormName'],
  ['Remarks', 'Remarks'],
] as const;

export const materialColumns = [
  ['Material Code', 'MaterialCode'],
  ['Material Name', 'MaterialName'],
  ['Analysis Quantity', 'EstRquestQty'],
  ['Issued Quantity', 'UsedQty'],
] as const;
