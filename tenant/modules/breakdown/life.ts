import type { Stage, StageWork, WorkOrder } from './data';

let lastRecord = 200_000;

/**
 * What happens to a work order in a stage. Closing the analysis hands it to the same technician for the
 * repair, unless the analysis has solved it already.
 */
export const life = {
  accept: (work: StageWork) => void (work.step = 'accepted'),
  forward: (work: StageWork, employeeId: number) => void Object.assign(work, { step: 'assigned', employeeId }),
  /** Starts the work, or goes on with it, and answers the id of the stage's record. */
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
