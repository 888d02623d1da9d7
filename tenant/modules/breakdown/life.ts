import type { Stage, StageWork, WorkOrder } from './data';

let lastRecord = 200_000;

/**
 * The state transitions of a stage. Closing the analysis assigns the repair to the same technician, unless the analysis
 * already solved it.
 */
export const life = {
  accept: (work: StageWork) => void (work.step = 'accepted'),
  forward: (work: StageWork, employeeId: number) => void Object.assign(work, { step: 'assigned', employeeId }),
  /** Starts or resumes the work and returns the stage record's id. */
  claim: (work: StageWork): number => {
    work.step = 'working';
    work.recordId ??= lastRecord += 1;
    return work.recordId;
  },
  standBy: (work: StageWork) => void (work.step = 'standby'),
  close: (order: WorkOrder, stage: Stage, solved = false) => {
    const work = order[stage];
    if (!work) return;
    work.step = 'closed';
    if (stage === 'analysis' && !solved) order.execution = { step: 'accepted', employeeId: work.employeeId, recordId: null };
  },
};
