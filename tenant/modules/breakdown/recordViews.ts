/*
 * Answers requests for the saved analysis or execution record of a work order. The handler that
 * `select` builds checks the slots, finds the order and its stage, and turns them into one row
 * with the employee's first name added. The row is built from the last save if there is one, and
 * otherwise from sample findings and times derived from the order.
 */
import { rows } from '../../answers';
import { formatDateTime } from '../../dates';
import { checkLayout, numbered, slotTests } from '../../layout';
import type { Call, Module, Slot, Slots } from '../../module';
import { employeeOf } from '../employees';
import { findWorkOrder, type Stage, type WorkOrder } from './data';

/** What the help desk's older, already closed work orders have in their records. */
const sampleFindings: Slots = {
  RootCause: 'Normal wear and tear',
  CCMEmpRemarks: 'Fault traced to a worn part',
  CorrectiveAction: 'Replaced',
  ServiceCarriedOut: 'Replaced the worn part and tested',
};

/** A time that the app sent, as the service writes it. */
const shown = (time: Slot) => formatDateTime(new Date(String(time).replace(' ', 'T')));

function sampleTimes({ id, reported }: WorkOrder, stage: Stage) {
  // Order 4010, reported at 09:00, gets 20 + 10 = 30 minutes: its analysis runs from 10:00 to
  // 10:30, its execution from 14:00 to 14:30. The length stays between 20 and 69 minutes, so a
  // sample analysis ends before the sample execution starts.
  const start = reported.getTime() + (stage === 'analysis' ? 1 : 5) * 3_600_000;
  const minutes = 20 + (id % 50);
  return [formatDateTime(new Date(start)), formatDateTime(new Date(start + minutes * 60_000)), minutes];
}

export function analysisRow(order: WorkOrder): Slots {
  const { recordId, record } = order.analysis;
  const [start, end, minutes] = record ? [shown(record.p7), shown(record.p8), record.p9] : sampleTimes(order, 'analysis');
  const found: Slots = record ? order.columns : { ...sampleFindings, Observation: order.observation };
  return {
    CCMComplaintsAnaAddOnIDPK: recordId,
    IsAnaliyseClosed: record ? record.p24 !== '0' : !order.execution,
    CCMStartDateTime: start,
    CCMEndDateTime: end,
    CCMTotal: minutes,
    Observation: found.Observation,
    CCMEmpRemarks: found.CCMEmpRemarks,
    CCMRootCauseame: found.RootCause,
    CCMCorrectiveAction: record ? record.p5 : sampleFindings.CorrectiveAction,
  };
}

/**
 * The observation belongs to the analysis, so it falls back to the sample independently of whether
 * the execution has a record.
 */
export function executionRow(order: WorkOrder): Slots {
  const record = order.execution?.record;
  const [start, end, minutes] = record ? [shown(record.p6), shown(record.p7), record.p8] : sampleTimes(order, 'execution');
  const done = record ? order.columns : sampleFindings;
  return {
    CCMComplaintsExecuAddOnIDPK: order.execution?.recordId,
    IsAnaliyseClosed: false,
    BDMStartDateTime: start,
    BDMEndDateTime: end,
    BDMTotal: minutes,
    CCMObservName: analysisRow(order).Observation,
    ServiceCarriedOut: done.ServiceCarriedOut,
    CorrectiveAction: done.CorrectiveAction,
  };
}

/** Selects the record of a stage that has been saved or closed. */
const select = (stage: Stage, columnCount: number, workOrderSlot: string, selectKey: string) => (call: Call) => {
  const { organisation, slots } = call;
  // The null columns and the seven values after them add up to the declared slots: 172 + 7 = 179
  // and 169 + 7 = 176. The check below replaces the null of the work order's slot, which has to be
  // filled.
  const layout = numbered([...Array<null>(columnCount).fill(null), 1, 10, selectKey, null, null, slotTests.id, slotTests.user]);
  checkLayout(call, slots, { ...layout, [workOrderSlot]: (id) => id !== null });
  const order = findWorkOrder(organisation, slots[workOrderSlot]);
  const work = order?.[stage];
  // An open stage without a save has no row yet, while a closed one without a save is shown with
  // sample values.
  if (!order || !work || (!work.record && work.step !== 'closed')) return rows([]);
  const { FirstName } = employeeOf(organisation, work.employeeId);
  return rows([{ ...(stage === 'analysis' ? analysisRow(order) : executionRow(order)), FirstName }]);
};

export const stageRecordViews: Module = {
  paths: {
    'FP700S3/': { headers: 'token', slots: 179, answer: select('analysis', 172, 'p35', 'CCMComplaintsAnaAddOnID') },
    'FP701S3/': { headers: 'token', slots: 176, answer: select('execution', 169, 'p38', 'CCMComplaintsExecuAddOnID') },
  },
};
