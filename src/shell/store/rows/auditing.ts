import type { Id, Value } from '../records';

type Text = string | null;

/** An audit work order as the audit lists answer it. It is also a `WorkOrderRow`. */
export type AuditRow = {
  RMCCMComplaintIDPK?: Id | null;
  /** The number that users see. */
  RMComplaintNo?: Id | null;
  WorkOrder?: Id | null;
  RMComplainedDateTime?: Text;
  WoDateTime?: Text;
  /** 5 in process, 11 and 12 open, 13 on standby, 19 closed. */
  RMCCMStageID?: Id | null;
  RMStatus?: Text;
  /** The auditor; null while the audit is unassigned. */
  EmployeeIDPK?: Id | null;
  AssignedToMe?: Text;
  /** How many rows the query matches; the same in every row of an answer. */
  TotalCount?: Id | null;
  /** The auditor record of an audit that was started before. */
  RMBDMTechAddonIDPK?: Id | null;
  RMTechStartDateTime?: Text;
  RMTechRemarks?: Text;
  RMCCMOccupantName?: Text;
  RMCCMOccupantRemarks?: Text;
  CustomerName?: Text;
  ContractName?: Text;
  ContractCode?: Text;
  LocalityName?: Text;
  BuildingID?: Id | null;
  BuildingCode?: Text;
  BuildingName?: Text;
  FloorName?: Text;
  SpotID?: Id | null;
  SpotName?: Text;
  DivisionName?: Text;
  CategoryName?: Text;
  SubCategoryName?: Text;
  PriorityName?: Text;
  SLA?: Text;
  FrequencyName?: Text;
  FilePath?: Text;
  MediaOption?: Text;
  AssetBarcode?: Id | null;
  [column: string]: Value;
};

/** A store field that holds one record, and the empty list while there is none. */
export type OneOrEmpty<Row> = Row | readonly [];

export type AuditCounts = Partial<Record<'TotalCount' | 'OpenCount' | 'ClosedCount' | 'AllSchduleCount' | 'AssignedCount', Id | null>>;

/** 1 or "1": the occupant's feedback follows the audit details. */
export type AuditOccupantRule = { FAOccupantDetails?: Id | null };

/** A row of an audit-creation pick list. Each list has its own id and name columns. */
export type AuditPickRow = Readonly<Record<string, Value>>;

/** A check point that a new audit can have. `Checked` marks it in the sheet that adds check points. */
export type AuditCheckPointRow = { RMBDMCheckPointIDPK?: Id | null; RMCheckPointName?: Text; Checked?: boolean };

export type SavedAuditConfig = { IDPK?: Id | null };

export type GeneratedAudit = { CCMCompliaintIDPK?: Id | null };

/** The occupant's stored feedback on one audit. */
export type FAOccupantRecord = {
  RMCCMOccupantDetIDPK: Id;
  RMCCMOccupantName?: Text;
  RMCCMOccupEmail?: Text;
  RMCCMOccupContactNo?: Id | null;
  RMCCMOccupantRating?: Id | null;
  RMCCMOccupantRemarks?: Text;
};
