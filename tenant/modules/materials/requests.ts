/*
 * Takes a material request through its life, in memory and separately for each organisation.
 * Saving the header creates an unlinked draft and returns its id, which the later calls use to add
 * lines, link the request to its work order, ask for approval and issue the materials. Lines have
 * to come before approval, and approval before issue. The two listings read the same requests, but
 * show only linked ones.
 */
import { notSaved, refused, rows, saved } from '../../answers';
import { checkLayout, slotTests } from '../../layout';
import { BadRequest, Page, type Call, type Module, type Query, type Slot } from '../../module';
import { perOrganisation, type Organisation } from '../../organisation';
import { paged } from '../../select';
import { workOrders } from '../breakdown/data';
import { findMaterial, materials } from './catalogue';

/** "1" is a breakdown, "2" a preventive work order. */
type ModuleCode = '1' | '2';

export type MaterialRequest = {
  id: number;
  module: ModuleCode;
  /**
   * Kept as text, so ids that arrive as numbers are converted before they are compared.
   */
  workOrder: string;
  storeId: number;
  lines: { materialId: number; quantity: Slot }[];
  /** A work order lists the request only once it is linked. */
  linked: boolean;
  /**
   * Moves forward only: a draft becomes approved, or first in approval for the central warehouse,
   * and an approved request becomes issued.
   */
  status: 'draft' | 'in approval' | 'approved' | 'issued';
  finished: boolean;
};

/**
 * Numbers the names upwards from the first id, so the stores become 51 and 52. The id has to stay
 * the first property, because saving a header reads it by position.
 */
const named = (id: string, name: string, first: number, names: readonly string[]) =>
  names.map((text, turn) => ({ [id]: first + turn, [name]: text }));

const lookups = {
  DepartmentIDPK: named('DepartmentIDPK', 'DepartmentName', 11, ['Maintenance', 'HVAC', 'Electrical', 'Plumbing', 'Fire and Safety']),
  FinLedgerIDPK: named('FinLedgerIDPK', 'LedgerName', 21, ['Contract consumables', 'Chargeable to client', 'Warranty claims']),
  FinLedgerID1PK: named('FinLedgerIDPK', 'LedgerName', 31, ['Repairs and maintenance', 'Spare parts stock', 'Small tools']),
  MatJobIDPK: named('MatJobIDPK', 'JobGOName', 41, ['Spare parts', 'Consumables', 'Safety equipment']),
  ProStoreIDPK: named('ProStoreIDPK', 'ProStoreName', 51, ['Main store', 'Central warehouse']),
};
/** Requests to the central warehouse wait for a supervisor. */
const needsApproval = ({ storeId }: MaterialRequest) => storeId === 52;

/** The app doesn't read the answers of link and finish, so a service may answer them in any of these ways. */
const unreadAnswers = { accepted: () => rows([]), 'another code': () => refused('No rows returned', 204), 'no JSON': () => new Page('') };

/** How the service behaves where services differ. Tests change it. */
export const requestSettings = perOrganisation(() => ({
  linkAnswer: 'accepted' as keyof typeof unreadAnswers,
  finishAnswer: 'accepted' as keyof typeof unreadAnswers,
  listsOnlyFinished: false,
}));

/**
 * One counter for all organisations, for sample requests, new headers and saved batches of lines,
 * so a request's id is not used twice.
 */
let lastId = 12_000;

/** The material requests of an organisation. Every third finished breakdown used materials. */
export const materialRequests = perOrganisation((organisation): MaterialRequest[] =>
  workOrders(organisation)
    .filter(({ id, execution }) => id % 3 === 0 && execution?.step === 'closed')
    .map(({ id }) => ({
      id: (lastId += 1),
      module: '1',
      workOrder: String(id),
      storeId: 51,
      lines: materials.slice(id % 40, (id % 40) + 2).map(({ row }, turn) => ({ materialId: row.MaterialIDPK, quantity: 2 - turn })),
      linked: true,
      status: 'issued',
      finished: true,
    })),
);

/**
 * Returns the stored request itself, not a copy. The callers change its lines, link and status in
 * place.
 */
function requestOf(organisation: Organisation, id: Slot): MaterialRequest {
  const request = materialRequests(organisation).find((one) => String(one.id) === String(id));
  if (!request) throw new BadRequest(`There is no material request ${id}`);
  return request;
}

/**
 * Joins each line with its catalogue row, so the stock shown is that of the catalogue. Drafts and
 * requests in approval are listed too, as long as they are linked.
 */
const linesOf = (organisation: Organisation, module: Slot, workOrder: Slot) =>
  materialRequests(organisation)
    .filter((request) => request.linked && request.module === module && request.workOrder === String(workOrder))
    .filter(({ finished }) => finished || !requestSettings(organisation).listsOnlyFinished)
    .flatMap((request) => request.lines.map(({ materialId, quantity }) => ({ request, quantity, ...findMaterial(materialId)?.row })));

const { time, user } = slotTests;

function saveHeader(call: Call) {
  const { organisation, slots } = call;
  // Any value but "2" counts as a breakdown here; the layout check below then gets "1" as the
  // expected p36.
  const module = slots.p36 === '2' ? '2' : '1';
  const ofModule = module === '1' ? { p14: '1', p24: '1', p51: '1' } : { p14: null, p24: '', p51: '0' };
  checkLayout(call, slots, { p1: 0, p4: 'Tavro', p36: module, p49: '1', p50: '1', p52: '0', ...ofModule });
  checkLayout(call, slots, { p3: time, p53: user, p54: time, p55: user, p56: time });
  const chosen = {
    p41: lookups.DepartmentIDPK,
    p47: lookups.FinLedgerIDPK,
    p48: lookups.FinLedgerID1PK,
    p44: lookups.MatJobIDPK,
    p45: lookups.ProStoreIDPK,
  };
  // The comparison is strict and the ids in the lists are numbers, so 51 is accepted as a store
  // but "51" is not.
  for (const [slot, options] of Object.entries(chosen)) {
    if (!options.some((option) => Object.values(option)[0] === slots[slot])) throw new BadRequest(`${slot} is not one of its list`);
  }
  // Written as a negation so that a missing or unreadable number, which becomes NaN, is answered
  // like 0.
  if (!(Number(slots.p31) > 0)) return notSaved('There is no such work order');
  const request = { id: (lastId += 1), module, workOrder: String(slots.p31), storeId: Number(slots.p45) } as const;
  // Stays out of the listings until the link call, which names the id returned here.
  materialRequests(organisation).push({ ...request, lines: [], linked: false, status: 'draft', finished: false });
  return saved(request.id);
}

function saveLines(call: Call) {
  const { organisation, records } = call;
  // Every record passes this loop and the quantity check before the first line is added, so a
  // wrong material or quantity leaves the requests unchanged.
  for (const record of records) {
    const material = findMaterial(record.p40);
    if (!material) throw new BadRequest(`There is no material ${record.p40}`);
    checkLayout(call, record, { p1: 0, p12: record.p9, p45: material.row.MATUOMID, p46: '1', p47: '0' });
    checkLayout(call, record, { p48: user, p49: time, p50: user, p51: time });
  }
  if (records.some(({ p9 }) => !Number.isFinite(Number(p9)))) return notSaved('The quantity must be a number');
  // Each record names its own request in p39. The quantity is kept as it was sent, as text or
  // number.
  for (const { p9, p39, p40 } of records) requestOf(organisation, p39).lines.push({ materialId: Number(p40), quantity: p9 });
  // This id stands for the save and not for a request. An empty batch gets one too.
  return saved((lastId += 1));
}

const link =
  (module: ModuleCode): Query =>
  ({ p1, p2 }, { organisation }) => {
    const request = requestOf(organisation, p2);
    // Checked before the flag is set, so a request for another work order stays unlinked.
    if (request.module !== module || request.workOrder !== String(p1)) throw new BadRequest('The request is for another work order');
    request.linked = true;
    // The answer depends on the setting alone; the request is linked whichever one is sent.
    return unreadAnswers[requestSettings(organisation).linkAnswer]();
  };

const lookupQueries = Object.entries(lookups).map(([kind, options]): [string, Query] => [kind, (paging) => paged(options, paging)]);

/** Material requests, from the header to the issue. */
export const materialRequesting: Module = {
  writes: ['TAVROCCMMATERIALINSERT', 'TAVROPPMMATERIALINSERT', 'MRAPPROVALINSERT', 'TAVROMRINSER', 'TAVROMATERIALISSUE'],
  queries: {
    ...Object.fromEntries(lookupQueries),
    MATERIALREQSTANDBY: ({ p1, p2, page, size }, { organisation }) => {
      // Only text passes, since the requests are compared strictly with this code. The number 1 is
      // refused.
      if (p2 !== '1' && p2 !== '2') throw new BadRequest('p2 is the module, "1" or "2"');
      const lines = linesOf(organisation, p2, p1).map(({ request, quantity, MaterialCode, MaterialName, CurrentStock }) => ({
        MaterialRequestIDPK: request.id,
        MaterialCode,
        MaterialName,
        MRRequestedQuantity: quantity,
        CurrentStock,
        ProStoreName: lookups.ProStoreIDPK.find(({ ProStoreIDPK }) => ProStoreIDPK === request.storeId)?.ProStoreName,
      }));
      return paged(lines, { page, size });
    },
    TAVROCCMMATERIALINSERT: link('1'),
    TAVROPPMMATERIALINSERT: link('2'),
    MRAPPROVALINSERT: ({ p1 }, { organisation }) => {
      const request = requestOf(organisation, p1);
      if (request.lines.length === 0) return refused('The request has no materials');
      // Only a draft moves, so a repeated call can't put an approved or issued request back.
      if (request.status === 'draft') request.status = needsApproval(request) ? 'in approval' : 'approved';
      // Follows from the store and not from the status: store 52 still answers 2 after its request
      // has been approved.
      return rows([{ MRApproval: needsApproval(request) ? 2 : '1' }]);
    },
    TAVROMRINSER: ({ p1 }, { organisation }) => {
      // If nothing matches, nothing changes and the answer is the same.
      for (const request of materialRequests(organisation)) if (request.workOrder === String(p1)) request.finished = true;
      return unreadAnswers[requestSettings(organisation).finishAnswer]();
    },
    TAVROMATERIALISSUE: ({ p1 }, { organisation }) => {
      const request = requestOf(organisation, p1);
      if (request.status === 'approved') request.status = 'issued';
      // Has to be worked out before the approval below. A request to store 52 answers "0" on the
      // first call and becomes approved, then is issued and answers 1 on the second. One to store
      // 51 answers 1 at once. A draft stays a draft and answers "0".
      const enabled = request.status === 'issued' ? 1 : '0';
      // The sample supervisor approves as soon as the technician has asked once.
      if (request.status === 'in approval') request.status = 'approved';
      return rows([{ MaterialIssueEnable: enabled }]);
    },
  },
  paths: {
    'FP355S1/': { headers: 'token', slots: 56, answer: saveHeader },
    'FP356S1/': { headers: 'token', slots: 51, allowsEmpty: true, answer: saveLines },
    'FP310S3/': {
      headers: 'token',
      slots: 156,
      answer: ({ organisation, slots: { p30, p150, p151, p152 } }) => {
        if (p152 !== 'CCMMaterialID') throw new BadRequest(`FP310S3/ has no list ${p152}`);
        // Lists breakdowns only. The used quantity stays 0 until the request is issued, then
        // equals the requested one.
        const lines = linesOf(organisation, '1', p30).map(({ request, quantity, MaterialCode, MaterialName }) => ({
          MaterialCode,
          MaterialName,
          EstRquestQty: quantity,
          UsedQty: request.status === 'issued' ? quantity : 0,
        }));
        return paged(lines, { page: Number(p150), size: Number(p151) });
      },
    },
  },
};
