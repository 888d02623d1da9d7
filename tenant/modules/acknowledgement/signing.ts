/*
 * Lists and counts closed work orders by whether the customer has signed them, and takes new
 * signatures. No order is moved from one list to another: `search` derives the closed work again
 * for each query and splits it with `isSigned`, which looks into `acknowledgements`. `acknowledge`
 * writes to that map, so the next count or list shows the change. The signature picture has to be
 * stored among the media first, because the acknowledgement refers to it by id.
 */
import { rows } from '../../answers';
import { parseDateTime } from '../../dates';
import { checkLayout, orNull, slotTests } from '../../layout';
import { BadRequest, type Call, type Module, type Query, type Slot, type Slots } from '../../module';
import { perOrganisation } from '../../organisation';
import { mediaOf } from '../media';
import { closedWork, type ClosedWork } from './closedWork';

type Kind = keyof typeof closedWork;
type Acknowledgement = { rating: Slot; remarks: Slot; contact: Slot; signatureId: Slot };

/** The acknowledgements made in the app, by module and work order id, such as "CCM 4310". */
export const acknowledgements = perOrganisation(() => new Map<string, Acknowledgement>());

const { id, time, text } = slotTests;
/**
 * These slots must be present and null; leaving one out is refused.
 */
const unused = (...slots: string[]) => Object.fromEntries(slots.map((slot) => [slot, null]));

/** Every third sample work order starts out signed. */
const isSigned = ({ organisation }: Call, kind: Kind, work: ClosedWork) =>
  acknowledgements(organisation).has(`${kind} ${work.id}`) || (work.isSample && work.id % 3 === 1);

/** The work orders closed at a place within a period, newest first. */
function search(kind: Kind, signed: boolean, slots: Slots, call: Call) {
  // The caller's employee id must be in p1, but it does not narrow the result: work closed by
  // other technicians at the same place is found too.
  const employee = String(call.person?.employeeId);
  checkLayout(call, slots, {
    ...unused('p2', 'p3', 'p7', 'p8'),
    p1: employee,
    p4: id,
    p5: id,
    p6: '',
    p9: time,
    p10: time,
    PageSize_int: 10,
  });
  // Both ends belong to the period.
  const [from, to] = [parseDateTime(slots.p9), parseDateTime(slots.p10)];
  return closedWork[kind](call.organisation, call.base)
    .filter(({ row }) => String(row.ContractID) === String(slots.p4) && String(row.LocalityID) === String(slots.p5))
    .filter((work) => work.ended >= from && work.ended <= to && isSigned(call, kind, work) === signed)
    .sort((one, other) => other.ended.getTime() - one.ended.getTime());
}

/**
 * Uses the same search as the lists, so each number equals the full length of its list for the
 * same slots.
 */
const count: Query = (slots, call) => {
  const countOf = (kind: Kind, signed: boolean) => search(kind, signed, slots, call).length;
  return rows([
    {
      CCMSigned: countOf('CCM', true),
      CCMNotSigned: countOf('CCM', false),
      PPMSigned: countOf('PPM', true),
      PPMNotSigned: countOf('PPM', false),
    },
  ]);
};

/** These lists have no total: a client finds their end by an empty page. */
const list =
  (kind: Kind, signed: boolean): Query =>
  (slots, call) => {
    // Pages count from 1: page 3 of size 10 starts at index 20. Past the end, slice returns an
    // empty list.
    const first = (slots.page - 1) * slots.size;
    return rows(
      search(kind, signed, slots, call)
        .slice(first, first + slots.size)
        .map(({ row }) => row),
    );
  };

/** An update of each work order in p6, so sending it again changes nothing. */
const acknowledge: Query = (slots, call) => {
  const { organisation, base } = call;
  // Any p1 other than "1" is treated as PPM here, and the layout then insists on "2", so a third
  // value is refused.
  const kind = slots.p1 === '1' ? 'CCM' : 'PPM';
  checkLayout(call, slots, {
    ...unused('p4', 'p5', 'p9', 'p10'),
    p1: kind === 'CCM' ? '1' : '2',
    // Stricter than the shared rating test: numeric text and 0 are refused.
    p2: (rating) => typeof rating === 'number' && rating >= 1 && rating <= 10,
    p7: text,
    p8: kind === 'CCM' ? null : orNull((contact) => String(contact).split(',').length === 3),
  });
  const closed = closedWork[kind](organisation, base);
  const works = String(slots.p6)
    .split(',')
    .map((one) => closed.find((work) => String(work.id) === one));
  // One unknown id refuses the whole request before anything is stored. Ids are compared without
  // trimming, so "4310, 4313" fails on its second id.
  if (!works.every((work) => work !== undefined)) throw new BadRequest(`Not all of ${slots.p6} are closed work orders`);
  const signature = mediaOf(organisation).find((medium) => String(medium.id) === String(slots.p3));
  const first = works[0]?.row;
  // One signature covers all the orders but belongs to the first, so the order of ids in p6
  // matters. Its owner is that row's transaction id and its form must match too, such as 701 for a
  // breakdown closed by its execution.
  if (signature?.kind !== 'sign' || signature.owner !== String(first?.TransactionID) || signature.form !== first?.ModFormID)
    throw new BadRequest(`${slots.p3} is not a signature of the first work order`);
  for (const work of works)
    acknowledgements(organisation).set(`${kind} ${work.id}`, {
      rating: slots.p2,
      remarks: slots.p7,
      contact: slots.p8,
      signatureId: slots.p3,
    });
  return rows([]);
};

/** The customer's acknowledgement of closed work orders. */
export const customerSigning: Module = {
  writes: ['RATINGUPDATE'],
  queries: {
    CUSTOMERSIGNCOUNT: count,
    CCMSIGNEDLIST: list('CCM', true),
    CCMNOTSIGNEDLIST: list('CCM', false),
    PPMSIGNEDLIST: list('PPM', true),
    PPMNOTSIGNEDLIST: list('PPM', false),
    RATINGUPDATE: acknowledge,
  },
};
