import type { Slots } from '../../module';

/** A breakdown is first analysed, then the repair is executed. */
export type Stage = 'analysis' | 'execution';

/** The progress of a stage. */
export type Step = 'assigned' | 'accepted' | 'working' | 'standby' | 'closed';

export type StageWork = {
  step: Step;
  employeeId: number;
  /** The stage record, created when the work starts. */
  recordId: number | null;
  /** The slots of its last save (form 700 or 701). */
  record?: Slots;
};

export type WorkOrder = {
  id: number;
  /** Among the first rows of a list: complete, and without any of the odd cases. */
  ordinary: boolean;
  reported: Date;
  /** What a technician would find. Sample records show it. */
  observation: string;
  /** The fixed columns and what the stages have saved. */
  columns: Slots;
  analysis: StageWork;
  execution?: StageWork;
};
