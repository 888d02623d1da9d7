import type { Id, Value } from '../records';

/** One meter parameter of a log sheet, with what the technician typed for it. */
export type MeterParameterRow = {
  MeterLevelName?: string | null;
  MeterLevelName1?: string | null;
  MeterLevelName2?: string | null;
  MeterLevelName3?: string | null;
  MeterLevelName4?: string | null;
  DSMRangeFrom?: Id | null;
  DSMRangeTo?: Id | null;
  Readings?: Id | null;
  LastReading?: Id | null;
  IsDSMMetReMandatory?: Value;
  DSMMeterFormatIDPK?: Id | null;
  DSMMeasurableFactorID?: Id | null;
  DSMMeasurableFactorID1?: Id | null;
  DSMMeasurableFactorID2?: Id | null;
  DSMMeasurableFactorID3?: Id | null;
  DSMMeasurableFactorID4?: Id | null;
  /** The typed reading. */
  ClusterColumnNo: string;
  /** The typed remark. */
  RptColumnNo: string;
};
