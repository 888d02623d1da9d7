/*
 * Lists, adds and removes the employees who help on work orders, for four forms that carry the
 * same facts in different slots. The layouts table says where each form keeps them, so select and
 * insert are written once and the paths only bind a form number. All of them work on one list of
 * assignments per organisation, which starts with helpers for some closed orders. An assignment is
 * found by form, work order and stage, and removed by id and form. The settings change how insert
 * numbers, repeats and delays new entries.
 */
import { notSaved, refused, rows, saved } from '../answers';
import { isDateTime } from '../dates';
import { BadRequest, type Call, type Module, type Path, type Query, type Slot, type Slots } from '../module';
import { perOrganisation, type Organisation } from '../organisation';
import { like, paged } from '../select';
import { forwardCandidates, forwardWorkOrder } from './breakdown/assignment';
import { findWorkOrder, workOrders } from './breakdown/data';
import { employeeOf, staffOf } from './employees';
import { plannedOrders } from './scheduled/data';

/**
 * The layouts table is a Record over this union, so a number added here does not compile until its
 * slots are described.
 */
type FormNumber = 297 | 473 | 524 | 497;

/** An employee who helps with a work order. Only breakdowns have a stage. */
export type Assignment = { id: number; form: FormNumber; workOrder: string; stage: string; employeeId: number; listedFrom?: number };

type Layout = {
  /** The select has this many filters, followed by page, size, key, order, sort, group and user. */
  filters: number;
  /**
   * Slot names apply to the select only; the record has its own. Form 297 names the work order in
   * p21 here but in p17 when it saves. The keys are the values that ask for the people already on
   * the order.
   */
  select: { workOrder: string; stage?: string; search: string; keys: readonly string[] };
  columns: { id: string; primary: string; assisted: false | null };
  /**
   * The fixed slots are compared strictly, so '0', false and null are three different values. The
   * times must be valid date-times.
   */
  record: { slots: number; workOrder: string; stage?: string; employee: string; times: readonly string[]; fixed: Slots };
};

/**
 * With 152 filters, form 297 has its page in p153, its size in p154 and its key in p155. A wrong
 * filter count would shift all three.
 */
const layouts: Record<FormNumber, Layout> = {
  297: {
    filters: 152,
    select: { workOrder: 'p21', stage: 'p10', search: 'p11', keys: ['CCMEmployeeID'] },
    columns: { id: 'CCMEmployeeIDPK', primary: 'IsPrimaryEmployee', assisted: false },
    record: {
      slots: 23,
      workOrder: 'p17',
      stage: 'p6',
      employee: 'p16',
      times: ['p21', 'p23'],
      fixed: { p1: '0', p3: false, p18: '1', p19: '0' },
    },
  },
  473: {
    filters: 111,
    select: { workOrder: 'p13', search: 'p51', keys: ['PPMEMPLOYEEDETID'] },
    columns: { id: 'PPMEmployeeDetIDPK', primary: 'IsPrimaryEmployee', assisted: null },
    record: { slots: 18, workOrder: 'p11', employee: 'p12', times: ['p16', 'p18'], fixed: { p2: '1', p7: '2', p13: '1', p14: '0' } },
  },
  524: {
    filters: 101,
    select: { workOrder: 'p12', search: 'p64', keys: ['PPMSSEmployeeDetID', 'PPMSSEmployeeID'] },
    columns: { id: 'PPMSSEmployeeDetIDPK', primary: 'IsSSEmpPrimaryEmployee', assisted: false },
    record: { slots: 18, workOrder: 'p12', employee: 'p11', times: ['p16', 'p18'], fixed: { p1: '0', p2: '1', p13: '1', p14: '0' } },
  },
  497: {
    filters: 67,
    select: { workOrder: 'p13', search: 'p65', keys: ['PPMSBEmployeeID'] },
    columns: { id: 'PPMSBEmployeeIDPK', primary: 'IsSBEmpPrimaryEmployee', assisted: false },
    record: { slots: 20, workOrder: 'p13', employee: 'p12', times: ['p18', 'p20'], fixed: { p1: null, p14: '', p15: '1', p16: '0' } },
  },
};

/**
 * One counter serves all forms and organisations, so the ids it gives out do not repeat; the first
 * is 60001.
 */
let lastId = 60_000;
/**
 * Work order and stage are stored as text, with empty text for a missing stage. assignedTo
 * converts its arguments the same way, and both must change together or nothing matches.
 */
const assignment = (form: FormNumber, workOrder: Slot, stage: Slot, employeeId: number): Assignment => ({
  id: (lastId += 1),
  form,
  workOrder: String(workOrder),
  stage: String(stage ?? ''),
  employeeId,
});

/** The assisted employees of an organisation. Every second finished work order had a helper. */
export const assignments = perOrganisation((organisation): Assignment[] => [
  ...workOrders(organisation)
    .filter(({ id, execution }) => id % 2 === 0 && execution?.step === 'closed')
    .flatMap(({ id }) => [assignment(297, id, '1', 1101), assignment(297, id, '2', 1102)]),
  ...plannedOrders(organisation)
    .filter(({ id, plan, step }) => id % 2 === 0 && plan === 'preventive' && step === 'closed')
    .map(({ id }) => assignment(473, id, '', 1106)),
]);

/**
 * The array is new but its entries are the stored ones, so changing an entry changes the
 * organisation's list.
 */
const assignedTo = (organisation: Organisation, form: FormNumber, workOrder: Slot, stage: Slot) =>
  assignments(organisation).filter((one) => one.form === form && one.workOrder === String(workOrder) && one.stage === String(stage ?? ''));

function primaryOf({ organisation, person }: Call, form: FormNumber, workOrder: Slot, stage: Slot) {
  // A breakdown has a technician for each stage: stage 2 reads the execution, any other the
  // analysis. Planned orders have just one.
  const work =
    form === 297
      ? findWorkOrder(organisation, workOrder)?.[stage === '2' ? 'execution' : 'analysis']
      : plannedOrders(organisation).find(({ id }) => String(id) === String(workOrder));
  // When the order or its employee is missing, the caller counts as the primary employee.
  return work?.employeeId ?? person?.employeeId;
}

function select(form: FormNumber, call: Call) {
  const { organisation, slots } = call;
  const { filters, select: at, columns } = layouts[form];
  const paging = { page: Number(slots[`p${filters + 1}`]), size: Number(slots[`p${filters + 2}`]) };
  const key = String(slots[`p${filters + 3}`]);
  const workOrder = slots[at.workOrder];
  const stage = at.stage && slots[at.stage];
  // Negating the comparison also catches NaN, so null, empty text and words are rejected along
  // with 0.
  if (!(Number(workOrder) > 0)) throw new BadRequest(`${at.workOrder} names the work order`);
  if (at.stage && stage !== '1' && stage !== '2') throw new BadRequest(`${at.stage} is the stage, "1" or "2"`);

  // Starting entries have no listedFrom and count as 0, so they show at once. Entries made with a
  // delay stay hidden until their time has come.
  const assisted = assignedTo(organisation, form, workOrder, stage).filter(({ listedFrom = 0 }) => listedFrom <= Date.now());
  const primary = primaryOf(call, form, workOrder, stage);
  const staff = staffOf(organisation);
  // Gives one row per matching member of staff, and none if the employee is undefined or not on
  // the staff. The names of the id and flag columns depend on the form.
  const rowsOf = (employeeId: number | undefined, id: number, flag: Slot) =>
    staff.filter((one) => Number(one.EmployeeIDPK) === employeeId).map((one) => ({ ...one, [columns.id]: id, [columns.primary]: flag }));
  if (at.keys.includes(key)) {
    const helpers = assisted.flatMap(({ employeeId, id }) => rowsOf(employeeId, id, columns.assisted));
    // The primary employee leads the list. Their row has no stored assignment, so its id is made
    // up from the work order: order 12 gives 900012.
    return paged([...rowsOf(primary, 900_000 + Number(workOrder), true), ...helpers], paging);
  }
  if (key !== 'EmployeeIDPK') throw new BadRequest(`Form ${form} has no list ${key}`);
  // Whoever is already on the order is not offered again. A helper still hidden by the delay is
  // not counted and stays on offer.
  const taken = [primary, ...assisted.map(({ employeeId }) => employeeId)];
  const free = staff.filter(({ EmployeeIDPK }) => !taken.includes(Number(EmployeeIDPK)));
  return paged(like(free, slots[at.search], ['FirstName', 'LastName']), paging);
}

/**
 * An employee who is on the work order already keeps their assignment, or with `addsEveryRow` gets a further one. After
 * `listDelay` milliseconds it is listed. With `revives` an employee who is added again gets the earlier id.
 */
export const assignmentSettings = perOrganisation(() => ({ addsEveryRow: false, listDelay: 0, revives: false }));

function insert(form: FormNumber, { organisation, records }: Call) {
  const at = layouts[form].record;
  const { addsEveryRow, listDelay, revives } = assignmentSettings(organisation);
  let id = 0;
  for (const record of records) {
    // Holds the name of the first slot that breaks a rule; the times are looked at only when the
    // fixed values are right.
    const wrong =
      Object.keys(at.fixed).find((slot) => record[slot] !== at.fixed[slot]) ?? at.times.find((slot) => !isDateTime(record[slot]));
    if (wrong) throw new BadRequest(`An assignment of form ${form} can't have ${JSON.stringify(record[wrong])} in ${wrong}`);
    const workOrder = record[at.workOrder];
    if (!(Number(workOrder) > 0)) return notSaved('There is no such work order');
    const stage = at.stage && record[at.stage];
    const employeeId = Number(employeeOf(organisation, record[at.employee]).EmployeeIDPK);
    // Read again for each record, so an employee named twice in one call is recognised the second
    // time. With addsEveryRow the list is empty and each record makes a new entry.
    const earlier = addsEveryRow ? [] : assignedTo(organisation, form, workOrder, stage);
    const known = earlier.find((one) => one.employeeId === employeeId);
    // The right side runs only for an unknown employee, so a repeat uses up no number and keeps
    // its listing time.
    const added = known ?? { ...assignment(form, workOrder, stage, employeeId), listedFrom: Date.now() + listDelay };
    // The employee id is the same at each addition, so while revives is on, adding 1101, removing
    // them and adding them again gives 1101 both times.
    if (revives) added.id = employeeId;
    if (!known) assignments(organisation).push(added);
    id = added.id;
  }
  // Answers with the id of the last record, or 0 when the call has no records.
  return saved(id);
}

/**
 * Builds a removal bound to certain forms. Both id and form must match, so the query of one form
 * cannot remove an entry of another.
 */
const remove =
  (...forms: FormNumber[]): Query =>
  ({ p1, group, user }, { organisation }) => {
    if (group !== null || user !== null) throw new BadRequest('A removal names no user');
    const all = assignments(organisation);
    const index = all.findIndex(({ id, form }) => String(id) === String(p1) && forms.includes(form));
    if (index < 0) return refused('There is no such assisted employee');
    // The stored array itself must shrink; a filtered copy would leave the organisation's list
    // unchanged.
    all.splice(index, 1);
    return rows([]);
  };

/**
 * The seven extra slots are the page, size, key, order, sort, group and user. Form 297 passes its
 * own answer, which looks at the key in p155 first and may list forwarding candidates instead.
 */
const selectPath = (form: FormNumber, answer = (call: Call): unknown => select(form, call)): Path => ({
  headers: 'token',
  slots: layouts[form].filters + 7,
  answer,
});
/**
 * For form 297 the path sends p3 '1' to forwardWorkOrder, so the fixed value false for p3 is
 * demanded only of calls that reach insert.
 */
const insertPath = (form: FormNumber, answer = (call: Call): unknown => insert(form, call)): Path => ({
  headers: 'token',
  slots: layouts[form].record.slots,
  allowsEmpty: true,
  answer,
});

/** Who helps with a work order. Form 297 also hands a breakdown on to another technician. */
export const assistedEmployees: Module = {
  writes: ['SECONDARYEMPDELETE', 'PPMSECONDARYEMPDELETE', 'PPMSSSECONDARYEMPDELETE'],
  queries: { SECONDARYEMPDELETE: remove(297), PPMSECONDARYEMPDELETE: remove(473), PPMSSSECONDARYEMPDELETE: remove(524, 497) },
  paths: {
    FP297S3: selectPath(297),
    'FP297S3/': selectPath(297, (call) => (call.slots.p155 === 'TAVROCCMTECHCOUNT' ? forwardCandidates(call) : select(297, call))),
    'FP473S3/': selectPath(473),
    'FP524S3/': selectPath(524),
    'FP497S3/': selectPath(497),
    'FP297S1/': insertPath(297, (call) => (call.slots.p3 === '1' ? forwardWorkOrder(call) : insert(297, call))),
    'FP473S19/': insertPath(473),
    'FP524S1/': insertPath(524),
    'FP497S1/': insertPath(497),
  },
};
