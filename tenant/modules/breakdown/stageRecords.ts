/*
 * Takes a stage of a work order from its claim to its saved record. A claim starts the work and
 * answers with the record id, a standby interrupts it with remarks, a seek asks whether a record
 * may be saved, and the save stores it and normally closes the stage. The handlers share the
 * order's `StageWork` and columns, and leave the changes of step to `life`. Seek and save run the
 * same check of the form, so they differ only in what follows it.
 */
import { notSaved, refused, rows, saved, seekPassed } from '../../answers';
import { checkLayout, slotTests } from '../../layout';
import { BadRequest, type Call, type Module, type Query, type Slot } from '../../module';
import type { Organisation } from '../../organisation';
import { claimAnswer } from '../claimAnswers';
import { findWorkOrder, type Stage } from './data';
import { life } from './life';
import { stageForms } from './recordLayouts';

/**
 * Slots that claims and standbys both leave null. The two add their own tests for p2, p6 and p9.
 */
const unused = { p3: null, p4: null, p5: null, p7: null, p8: null, p10: null };

/**
 * A missing stage is rejected like an unknown order, for instance the execution of a fault that
 * was solved during its analysis.
 */
function stageWork(organisation: Organisation, id: Slot, stage: Stage) {
  const order = findWorkOrder(organisation, id);
  const work = order?.[stage];
  if (!order || !work) throw new BadRequest(`Work order ${id} has no ${stage}`);
  return { order, work };
}

/** A closed stage stays closed: its seek refuses later. */
const claim =
  (stage: Stage, kind: string, p2: string): Query =>
  (slots, call) => {
    const { organisation } = call;
    checkLayout(call, slots, { ...unused, p2, p6: null, p9: slotTests.time });
    const { work } = stageWork(organisation, slots.p1, stage);
    // Has to be read before the claim, which can give the stage its record id. Afterwards a first
    // claim would look like a repeated one.
    const isRepeated = work.recordId !== null;
    if (work.step !== 'closed') life.claim(work);
    // A closed stage that has a record id still answers as a repeated claim, and one without an id
    // is refused.
    return work.recordId === null ? refused('The work order is closed') : claimAnswer(organisation, kind, work.recordId, isRepeated);
  };

const standBy =
  (stage: Stage): Query =>
  (slots, call) => {
    const { organisation } = call;
    checkLayout(call, slots, { ...unused, p2: '1', p6: (remarks) => slotTests.cleaned(remarks) && remarks !== '', p9: slotTests.time });
    const { order, work } = stageWork(organisation, slots.p1, stage);
    // On a closed stage the request changes nothing and gets the same empty answer.
    if (work.step !== 'closed') {
      life.standBy(work);
      // Both stages write this one column, so a standby of the execution replaces the remarks of
      // the analysis.
      order.columns.StandByRemarks = slots.p6;
    }
    return rows([]);
  };

function checkedRecord(stage: Stage, isSeek: boolean, call: Call) {
  const { organisation, slots: record } = call;
  const { workOrderSlot, layout } = stageForms[stage];
  // The order has to be found first because the layout depends on it. An unknown work order is
  // therefore reported before a wrong slot.
  const found = stageWork(organisation, record[workOrderSlot], stage);
  checkLayout(call, record, layout({ order: found.order, record, isSeek }));
  return found;
}

/** A work order's `UploadAlert` column, when it has one, holds back the upload of its analysis. */
const seek = (stage: Stage) => (call: Call) => {
  const { order, work } = checkedRecord(stage, true, call);
  // A closed stage is an ordinary answer here, but a bad request in `save`, which is expected only
  // after a passed seek.
  if (work.step === 'closed') return notSaved('Record already exists', '409');
  if (stage === 'execution') return seekPassed();
  const { UploadAlert } = order.columns;
  return seekPassed().map((answer) => ({ ...answer, Data: [{ IsAlert: UploadAlert ? 1 : 0, AlertMessage: UploadAlert ?? '' }] }));
};

/** A save closes the stage unless it is on standby. An analysis that is not intimated to close goes on to the execution. */
const save = (stage: Stage) => (call: Call) => {
  const { order, work } = checkedRecord(stage, false, call);
  if (work.step === 'closed') throw new BadRequest(`The ${stage} of ${order.id} was saved after it had been closed`);
  work.record = call.slots;
  // Copies the slots named by the form to the order's columns, where the record views look for the
  // findings. The complete slots stay in `work.record`.
  for (const [column, slot] of Object.entries(stageForms[stage].columns)) order.columns[column] = call.slots[slot];
  // On standby the record is stored but the stage stays open, so a later save can replace it.
  if (work.step !== 'standby') life.close(order, stage, call.slots.p24 !== '0');
  return saved(Number(work.recordId));
};

const questions = [
  'Was the place left clean?',
  'Were you told before work began?',
  'Was the problem solved to your satisfaction?',
  'Did the technician wear an identity card and the required safety equipment?',
];

function listQuestions(call: Call) {
  const filters = Object.fromEntries(Array.from({ length: 14 }, (_, index) => [`p${index + 1}`, null]));
  checkLayout(call, call.slots, { ...filters, p15: 1, p16: 10, p17: 'OCCUPANTQUESTID', p18: null, p19: null });
  // The id is the position, 1 to 4, so reordering the questions would give existing ids another
  // meaning.
  return rows(questions.map((OccupantQuestName, index) => ({ OccupantQuestIDPK: index + 1, OccupantQuestName, IsOccupantQuest: true })));
}

/** The work on a breakdown: claim, standby and the saved record of each stage, and the questions for its occupant. */
export const stageRecords: Module = {
  writes: ['CCMWORKINPROCESS', 'BDMWORKINPROCESS', 'CCMSTANDBY', 'BDMSTANDBY'],
  queries: {
    CCMWORKINPROCESS: claim('analysis', 'CCMWORKINPROCESS', '1'),
    BDMWORKINPROCESS: claim('execution', 'BDMWORKINPROCESS', '2'),
    CCMSTANDBY: standBy('analysis'),
    BDMSTANDBY: standBy('execution'),
  },
  paths: {
    'FP700S2/': { headers: 'token', slots: 37, answer: seek('analysis') },
    'FP700S1/': { headers: 'token', slots: 37, answer: save('analysis') },
    'FP701S2/': { headers: 'token', slots: 32, answer: seek('execution') },
    'FP701S1/': { headers: 'token', slots: 32, answer: save('execution') },
    'FP831S3/': { headers: 'token', slots: 21, answer: listQuestions },
  },
};
