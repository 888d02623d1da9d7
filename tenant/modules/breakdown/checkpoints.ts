/*
 * Keeps the check points of each breakdown in memory and serves the queries and saves that read
 * and change them. The first request for an order builds its list, and `kept` holds it from then
 * on. Both ways of saving, `saveList` for several records and ANACHECKPOINTDETID for a single one,
 * write into these same objects, so the next query returns what was recorded. The pick lists
 * supply the ids that a save may contain and the names shown for them.
 */
import { rows, saved } from '../../answers';
import { checkLayout, slotTests } from '../../layout';
import { BadRequest, type Call, type Module, type Slot } from '../../module';
import type { Organisation } from '../../organisation';
import { like, paged } from '../../select';
import { findWorkOrder, isEveryNth, type WorkOrder } from './data';

/** A check point of a breakdown with what the technician has recorded for it. */
export type Checkpoint = {
  /** Some services list a check point without one. */
  id: number | null;
  /**
   * The same for a given check point in every order, from 401 up; with the work order's id it
   * finds one entry.
   */
  masterId: number;
  name: string;
  /**
   * An id from `statuses`, or 0 as long as nothing is recorded.
   */
  status: number;
  value: Slot;
  remarks: Slot;
  correction: Slot;
  actionTaken: Slot;
  condition: Slot;
};

/**
 * The position matters: it gives the ids, and `checkpointsOf` puts a reading on the third name and
 * remarks on the fourth.
 */
const names = [
  'Area made safe and supply isolated',
  'Fault reproduced and its cause found',
  'Measure the supply voltage, V',
  'Check the neighbouring equipment, pipes and cables for damage that the fault may have caused',
  'Test run completed',
  'Work area cleaned',
];

/**
 * Ids run on from `first`, so a text inserted in the middle shifts the ids after it. The four
 * lists use separate ranges.
 */
const numbered = (first: number, texts: readonly string[]) => texts.map((name, turn) => ({ id: first + turn, name }));
const statuses = numbered(1, ['DONE', 'NOT DONE', 'NOT APPLICABLE', 'NO ACCESS']);
const corrections = numbered(11, ['Adjusted', 'Cleaned', 'Part replaced', 'Tightened', 'Reset', 'Lubricated', 'Rewired', 'None needed']);
const actions = numbered(31, ['Repaired on site', 'Temporary repair', 'Reported to the supervisor', 'Specialist called']);
const conditions = numbered(51, ['Good', 'Worn', 'Corroded', 'Leaking', 'Burnt']);
/**
 * Compares as text, so 2 and '2' both give 'NOT DONE'. Null, 0 and unknown ids give null, which
 * the layouts use as their test for a valid id.
 */
const nameOf = (list: typeof statuses, id: Slot) => list.find((entry) => String(entry.id) === String(id))?.name ?? null;

/**
 * Keyed by the order object itself, not its id: recorded values last as long as that object is in
 * use, and a copy of the order would start afresh.
 */
const kept = new WeakMap<WorkOrder, Checkpoint[]>();

/** Every eleventh work order has none. In the analyses that start out closed, all but one are done. */
export function checkpointsOf(order: WorkOrder): Checkpoint[] {
  // A record claimed through `life` gets its number from a counter above 200000, so this match
  // picks out analyses that came closed with the sample data. For order 12 the record would be
  // 70012.
  const isOld = order.analysis.step === 'closed' && order.analysis.recordId === 70_000 + order.id;
  const first = (isEveryNth(order, 11) ? [] : names).map((name, turn) => ({
    id: order.id * 10 + turn,
    masterId: 401 + turn,
    name,
    status: isOld ? (turn === 3 ? 2 : 1) : 0,
    value: isOld && turn === 2 ? '398' : null,
    remarks: isOld && turn === 3 ? 'The ceiling void was locked.' : null,
    correction: null,
    actionTaken: null,
    condition: null,
  }));
  // The first call decides whether the list starts filled in; later calls build `first` too, but
  // return the kept one.
  if (!kept.has(order)) kept.set(order, first);
  return kept.get(order) ?? first;
}

function checkpointsFor(organisation: Organisation, complaintId: Slot): Checkpoint[] {
  const order = findWorkOrder(organisation, complaintId);
  if (!order) throw new BadRequest(`There is no work order ${complaintId}`);
  return checkpointsOf(order);
}

function checkpointFor(organisation: Organisation, complaintId: Slot, masterId: Slot): Checkpoint {
  // A strict comparison: the master id must come as a number, while the complaint id may be a
  // number or a string.
  const found = checkpointsFor(organisation, complaintId).find((one) => one.masterId === masterId);
  if (!found) throw new BadRequest(`Work order ${complaintId} has no check point ${masterId}`);
  return found;
}

/**
 * A status of 0 goes out as null, with a null name beside it.
 */
const rowOf = ({ id, masterId, name, status, value, remarks }: Checkpoint, complaintId: Slot) => ({
  CCMCheckPointsDetIDPK: id,
  CCMCheckPointID: masterId,
  CheckPointName: name,
  CCMCheckStatusID: status || null,
  CCMCheckStatusName: nameOf(statuses, status),
  CCTechValue: value,
  CCTechRemarks: remarks,
  CCMCheckPointsCode1: `CP-${masterId}`,
  CCMCheckPoint1: name,
  IsCCTechStatus: null,
  CCSupValue: null,
  IsCCSupStatus: null,
  CCSupRemarks: null,
  IsCCTypeofCheckpoints: true,
  CCSupStatusKey: null,
  CCTechStatusKey: null,
  IsBCCCMType: true,
  IsDraft: false,
  Remarks: null,
  ComplaintID: Number(complaintId),
  IsActive: true,
  DeleStat: false,
});

/**
 * Records are checked and stored one after the other. If the third is refused, the first two stay
 * saved.
 */
function saveList(call: Call) {
  const { text, time, user } = slotTests;
  for (const record of call.records) {
    // The check point is looked up first, because the layout compares the record's id, code and
    // name with it.
    const checkpoint = checkpointFor(call.organisation, record.P16, record.P17);
    // prettier-ignore
    checkLayout(call, record, {
      P1: checkpoint.id ?? 0, P2: `CP-${checkpoint.masterId}`, P3: checkpoint.name, P4: text, P5: false, P6: text, P7: '', P8: false, P9: '',
      P10: true, P11: 0, P12: 0, P13: true, P14: false, P15: null, P18: (status) => status === false || nameOf(statuses, status) !== null,
      P19: true, P20: 0, p21: user, p22: time, p23: user, p24: time,
    });
    // False in P18 becomes status 0, which is "nothing recorded", and empty texts become null.
    // Correction, action and condition aren't named here and keep their values.
    Object.assign(checkpoint, { status: Number(record.P18), value: record.P4 || null, remarks: record.P6 || null });
  }
  return saved(Number(call.slots.P1));
}

/**
 * Makes the handler for one pick list. `column` is the start of both keys: 'CCMCheckCond' gives
 * CCMCheckCondIDPK and CCMCheckCondName.
 */
const search =
  (list: typeof statuses, column: string) =>
  ({ slots: { p11, p25 } }: Call) => {
    if (p25 !== 500 || p11 === '') throw new BadRequest('A pick list has the page size 500, and null for an empty search');
    return rows(like(list, p11, ['name']).map(({ id, name }) => ({ [`${column}IDPK`]: id, [`${column}Name`]: name })));
  };

/** The check point queries of the complaint-detail path, by the kind in p26. */
export const checkpointDetailKinds = {
  CCMCHECKCORRECTID: search(corrections, 'CCMCheckCorrect'),
  CCMCHECKACTIONTAKID: search(actions, 'CCMCheckActionTak'),
  CCMCHECKCONDID: search(conditions, 'CCMCheckCond'),
  // Saves one check point with its details. Unlike in `saveList`, a status is required here, while
  // condition, action and correction may each be null. A null overwrites what was recorded before.
  ANACHECKPOINTDETID: (call: Call) => {
    const { p1, p2, p3, p4, p5, p6, p7, p11 } = call.slots;
    const checkpoint = checkpointFor(call.organisation, p1, p3);
    const nullOrOneOf = (list: typeof statuses) => (id: Slot) => id === null || nameOf(list, id) !== null;
    checkLayout(call, call.slots, {
      p4: (id) => nameOf(statuses, id) !== null,
      p5: nullOrOneOf(conditions),
      p6: nullOrOneOf(actions),
      p7: nullOrOneOf(corrections),
      p8: checkpoint.id,
      p25: 10,
    });
    Object.assign(checkpoint, { status: Number(p4), value: p2, remarks: p11, condition: p5, actionTaken: p6, correction: p7 });
    return rows([]);
  },
};

export const breakdownCheckpoints: Module = {
  queries: {
    CCMCHECKPOINTSDETID: ({ p1, page, size }, { organisation }) =>
      paged(
        checkpointsFor(organisation, p1).map((checkpoint) => rowOf(checkpoint, p1)),
        { page, size },
      ),
    CCMCHECKSTATUSIDPK: () => rows(statuses.map(({ id, name }) => ({ CCMCheckStatusIDPK: id, CCMCheckStatusName: name }))),
    CCMCHECKPOINTSDET: ({ p1, p4 }, { organisation }) => {
      // The master id is in p4 here, whereas the save of the same details takes it from p3.
      const { correction, actionTaken, condition } = checkpointFor(organisation, p1, p4);
      // The chain yields null just when all three are null, so a single recorded detail is enough
      // for a row.
      if ((correction ?? actionTaken ?? condition) === null) return rows([]);
      return rows([
        {
          CCMCheckCondID: condition,
          ConditionName: nameOf(conditions, condition),
          CCMCheckCorrectID: correction,
          CorrectionName: nameOf(corrections, correction),
          CCMCheckActionTakID: actionTaken,
          ActionTakenName: nameOf(actions, actionTaken),
        },
      ]);
    },
  },
  paths: { 'FP1449S1/': { headers: 'token', slots: 24, answer: saveList } },
};
