/*
 * Answers the one path that carries several kinds of request, told apart by p26. The handler
 * checks the slots that all kinds share and passes the call on to the entry in `kinds`. Check
 * point kinds come from elsewhere; the two save kinds here write pick-list names into the work
 * order's columns, where the lists find them.
 */
import { rows } from '../../answers';
import { BadRequest, type Call, type Module } from '../../module';
import { checkpointDetailKinds } from './checkpoints';
import { findWorkOrder, type Stage } from './data';
import { preventsClosing } from './pickLists';

/**
 * Both stages save these; the findings below belong to the analysis alone.
 */
const closingColumns = { p11: 'CCMActionCdName', p14: 'CCMConOnLeavName', p16: 'CCMServCarrOutName' };
const findingColumns = { p12: 'CCMConOnArrivalName', p13: 'CCMCompAffctName', p15: 'CCMObservName' };

/** Writes pick-list values to the work order. A null slot leaves its column as it is. */
const savePickLists =
  (stage: Stage, recordSlot: string, columns: Record<string, string>) =>
  ({ slots, organisation }: Call) => {
    const order = findWorkOrder(organisation, slots.p1);
    if (!order) throw new BadRequest(`There is no work order ${slots.p1}`);
    // A record id of null is turned into undefined on purpose: as text, null in the slot would
    // otherwise equal the missing id, and a stage that was never started could be saved.
    if (String(slots[recordSlot]) !== String(order[stage]?.recordId ?? undefined))
      throw new BadRequest(`${recordSlot} is not the ${stage} record`);
    if (slots.p25 !== 10) throw new BadRequest('A save has the page size 10');
    // Covers the slots between the order in p1 and the paging and user slots from p24 on.
    for (let position = 2; position <= 23; position += 1) {
      const slot = `p${position}`;
      const column = columns[slot];
      if (slots[slot] === null || slot === recordSlot) continue;
      // A filled slot without a column is refused, so p12, a finding, must be null when the
      // execution is saved.
      if (column === undefined || slots[slot] === '') throw new BadRequest(`${slot} must be null`);
      order.columns[column] = slots[slot];
    }
    // Worked out from the stored condition, so a save with null in p14 keeps the effect of an
    // earlier choice.
    order.columns.IsAllmain = preventsClosing(order.columns.CCMConOnLeavName) ? 1 : 0;
    return rows([]);
  };

/** The queries of this path, by the kind in p26. */
const kinds: Record<string, (call: Call) => unknown> = {
  ...checkpointDetailKinds,
  SAVECARRIEDOUT: savePickLists('analysis', 'p2', { ...findingColumns, ...closingColumns }),
  SAVECARRIEDOUTEXE: savePickLists('execution', 'p4', closingColumns),
};

export const complaintDetail: Module = {
  paths: {
    'FPC24S3/': {
      headers: 'session',
      slots: 28,
      answer: (call) => {
        const { p24, p26, p27, p28 } = call.slots;
        const query = kinds[String(p26)];
        if (!query) throw new BadRequest(`Unknown complaint detail ${p26}`);
        if (call.headers['x-tokenid'] !== undefined) throw new BadRequest('This path takes no service token');
        if (p24 !== 1 || !p27 || !p28) throw new BadRequest('p24 is page 1, p27 the user group and p28 the user');
        return query(call);
      },
    },
  },
};
