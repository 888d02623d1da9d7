import type { Id, Value } from '../records';

/** One washroom job of the schedule. The row is kept whole. */
export type HousekeepingJobRecord = {
  PPMSSCreationWorkOrderIDPK: Id;
  /** The work-order number. */
  SSCreWorkOrder: string;
  /** The scheduled time, "dd-MM-yyyy HH:mm:ss". */
  SSCreWoDateTime: string | null;
  PPMStatus: string | null;
  /** 1 closed, 2 open, 3 upcoming, 4 missed. */
  PPMStatusNo: Id | null;
  PPMStageName: string | null;
  /** The technician record; null until the job is first started. */
  PPMSSTechAddOnIDPK?: Id | null;
  SpotCode?: Id | null;
  SpotName: Id | null;
  FloorName: Id | null;
  BuildingName: Id | null;
  SpotLatitude: Id | null;
  SpotLongitude: Id | null;
  DisciplineName: string | null;
  AssignedTo?: string | null;
  EmployeeID: Id | null;
  [column: string]: Value;
};

export type HousekeepingCountRecord = Record<'TotalCount' | 'ClosedCount' | 'OpenCount' | 'UpComingCount' | 'MissedCount', Id | null>;

/** `NextJob` is the start time, "dd-MM-yyyy HH:mm:ss". */
export type NextJobRecord = { NextJob: string | null; BuildingName: string | null; DisciplineName: string | null };

export type InstructionRow = { InstructionHeading: string | null };
