/*
 * Decides which approval flow a document follows and keeps the requests made for it. The checks
 * and the approver list find the flow through the same functions, `flowOf` or `ticketFlowOf`, so
 * they agree about a document. A client checks the flow, lists the approvers and then sends a
 * request, which `takeRequest` validates and stores; the approval log reads the stored requests
 * back. Storing a request does not change the flow, so later checks give the same answer. All
 * state is kept per organisation in `approvals`.
 */
import { rows, saved } from '../answers';
import { formatDateTime } from '../dates';
import { checkLayout, slotTests, type Layout } from '../layout';
import { BadRequest, type Call, type Module, type Query, type Slot, type Slots } from '../module';
import { perOrganisation, type Organisation } from '../organisation';
import { findWorkOrder } from './breakdown/data';
import { routingOf, trustedEmployees } from './inspection/data';

/** How a document is approved. "inInbox" (inspections only): its request is already waiting. "namesakes": all approvers have the same name. */
export type Flow = 'none' | 'approvers' | 'namesakes' | 'final' | 'noHierarchy' | 'noApprovers' | 'unknown' | 'inInbox';

/**
 * The approver list is asked for by `listForm` and the request is sent under `requestForm`; they
 * differ only for complaints, 290 and 470. `breakdown` decides whether a sender may give the final
 * approval and whether requests appear in the log.
 */
const processes = [
  { name: 'Breakdown Analysis', listForm: 681, requestForm: 681, moduleCode: 1, breakdown: true },
  { name: 'Breakdown Execution', listForm: 701, requestForm: 701, moduleCode: 3, breakdown: true },
  { name: 'Complaint', listForm: 290, requestForm: 470, moduleCode: 14, breakdown: false },
  { name: 'Log Sheet', listForm: 1020, requestForm: 1020, moduleCode: 22, breakdown: false },
  { name: 'Operation Status', listForm: 1022, requestForm: 1022, moduleCode: 21, breakdown: false },
];

/**
 * The user id and the hierarchy id belong together: a request that combines 31 with 502 is
 * refused.
 */
const approvers = [
  { UserID: 31, UserName: 'ANITA DESAI', HierarchyDetailsIDPK: 501 },
  { UserID: 32, UserName: 'JOSEPH MATHEW', HierarchyDetailsIDPK: 502 },
  { UserID: 33, UserName: 'LAKSHMI MENON', HierarchyDetailsIDPK: 503 },
];

/**
 * Three flows give a single row without a user, and only `Msg` tells them apart. The last three
 * give no rows at all.
 */
const approverRows: Record<Flow, Slots[]> = {
  approvers: approvers.map((approver) => ({ ...approver, Msg: 'Approval' })),
  namesakes: approvers.map((approver) => ({ ...approver, UserName: 'JOSEPH MATHEW', Msg: 'Approval' })),
  final: [{ UserID: 0, UserName: null, HierarchyDetailsIDPK: 0, Msg: 'Final Approval' }],
  noHierarchy: [{ UserID: 0, UserName: null, HierarchyDetailsIDPK: 0, Msg: 'No Hierarchy' }],
  unknown: [{ UserID: 0, UserName: null, HierarchyDetailsIDPK: 0, Msg: 'Approval Not Configured' }],
  noApprovers: [],
  none: [],
  inInbox: [],
};

/**
 * Ids are kept as text, so a document matches whether its id arrives as a number or as text.
 */
type ApprovalRequest = {
  form: number;
  documentId: string;
  sender: string;
  approverId: string;
  status: 'Approval' | 'Final Approval';
  remarks: string;
  at: Date;
};

export const approvals = perOrganisation(() => ({
  flow: undefined as Flow | undefined,
  /** A ticket's flow is that of its contract. */
  ticketFlows: new Map<string, Flow>(),
  requests: [] as ApprovalRequest[],
  mails: [] as { userIds: unknown[]; complaintId: unknown }[],
}));

/** Gives every document the same flow. Otherwise an inspection has its own, an ordinary breakdown has approvers, and for the rest the last digit of the id decides. */
export const setApprovalFlow = (organisation: Organisation, flow: Flow): void => void (approvals(organisation).flow = flow);

/**
 * Digits that are absent here fall through to 'approvers': unless an earlier rule applies, 4316
 * has no hierarchy and 4312 has approvers.
 */
const flowByDigit: Record<string, Flow> = { 1: 'none', 3: 'final', 4: 'none', 6: 'noHierarchy', 7: 'none', 8: 'noApprovers', 9: 'inInbox' };
/**
 * The first source that knows a flow wins. An ordinary breakdown skips the digits, so 4311 gets
 * 'approvers' if it is ordinary and 'none' if it is not, provided that neither an override nor a
 * routing exists.
 */
const flowOf = (organisation: Organisation, id: Slot) =>
  approvals(organisation).flow ??
  routingOf(organisation, id) ??
  (findWorkOrder(organisation, id)?.ordinary ? undefined : flowByDigit[String(id).slice(-1)]) ??
  'approvers';

/**
 * A ticket without an entry needs no approval, whereas `flowOf` ends in 'approvers'.
 */
const ticketFlowOf = (organisation: Organisation, id: Slot) =>
  approvals(organisation).flow ?? approvals(organisation).ticketFlows.get(String(id)) ?? 'none';

/**
 * Each of p1 to p10 must be null unless a layout spread after this one replaces its rule.
 */
const emptySlots = Object.fromEntries(Array.from({ length: 10 }, (_, index) => [`p${index + 1}`, null]));

/** `document` is the slot with the document's id. A check without one asks whether the tenant uses approvals at all. */
const flowCheck =
  (flag: string, layout: Layout, document?: 'p1', findFlow = flowOf): Query =>
  (slots, call) => {
    const { organisation } = call;
    checkLayout(call, slots, { ...emptySlots, ...layout, size: 10 });
    // The flag is the text "0" for no approval and the number 1 otherwise. Flows without usable
    // approvers, such as 'noHierarchy', also give 1; the difference shows only in the approver
    // list.
    return rows([{ [flag]: findFlow(organisation, document && slots[document]) === 'none' ? '0' : 1 }]);
  };

/**
 * Here p1 is looked up among `trustedEmployees` and is not passed on as a document. For other
 * employees the flow is therefore found without an id, and an override of 'none' turns the flag
 * off.
 */
const inspectionCheck: Query = (slots, call) =>
  trustedEmployees.includes(String(slots.p1))
    ? rows([{ INSPECTIONTAVROAPPROVAL: 0 }])
    : flowCheck('INSPECTIONTAVROAPPROVAL', { p1: slotTests.id })(slots, call);

const inboxCheck: Query = (slots, call) => {
  const { organisation } = call;
  checkLayout(call, slots, { ...emptySlots, p1: slotTests.id });
  return rows([{ ApprovaInBox: flowOf(organisation, slots.p1) === 'inInbox' ? 1 : '0' }]);
};

function listApprovers(call: Call) {
  const { slots, organisation } = call;
  const process = processes.find(({ listForm }) => listForm === slots.p1);
  if (!process) throw new BadRequest(`There is no approval process ${slots.p1}`);
  // The document id is sent twice, and p4 must equal p3 in type as well as value. The module code
  // must be that of the form in p1.
  checkLayout(call, slots, { p2: slotTests.user, p3: slotTests.id, p4: slots.p3, p5: 0, p6: process.moduleCode });
  // Only complaints are tickets with a flow of their own; the other forms share `flowOf`.
  return rows(approverRows[(process.listForm === 290 ? ticketFlowOf : flowOf)(organisation, slots.p3)]);
}

function takeRequest(record: Slots, status: ApprovalRequest['status'], call: Call) {
  const { organisation, person } = call;
  const process = processes.find(({ requestForm }) => requestForm === record.p3);
  if (!process) throw new BadRequest(`There is no approval process ${record.p3}`);
  // For an unknown user this is undefined, and so is the rule for p2 below. `checkLayout` refuses
  // undefined values, so such a request cannot pass.
  const approver = approvers.find(({ UserID }) => UserID === record.p2);
  // A request to an approver carries that person's hierarchy id and cleaned remarks. A final
  // approval names the sender as recipient, with hierarchy 0 and no remarks. Its rule for p3
  // ignores the value and tests the process, which limits final approvals to breakdowns.
  const recipient: Layout =
    status === 'Approval'
      ? { p2: approver?.UserID, p8: approver?.HierarchyDetailsIDPK, p10: slotTests.cleaned }
      : { p2: slotTests.user, p3: () => process.breakdown, p8: 0, p10: '' };
  const common = { p1: slotTests.user, p4: slotTests.id, p5: 0, p6: 0, p7: 0, p9: 0, p11: process.moduleCode, p12: '0', p13: status };
  checkLayout(call, record, { ...common, ...recipient });

  const request: ApprovalRequest = {
    form: process.requestForm,
    documentId: String(record.p4),
    sender: person?.name ?? '',
    approverId: String(record.p2),
    status,
    remarks: String(record.p10),
    at: new Date(),
  };
  // An approver's inbox holds a document once: a repeated request replaces the earlier one.
  const keyOf = ({ form, documentId, approverId }: ApprovalRequest) => `${form} ${documentId} ${approverId}`;
  const state = approvals(organisation);
  // The approver is part of the key, so "681 4310 31" and "681 4310 32" both stay. A repeated
  // request moves to the end of the list.
  state.requests = [...state.requests.filter((earlier) => keyOf(earlier) !== keyOf(request)), request];
}

/** A list of records asks approvers; a single record is the sender's own final approval and has another kind of answer. */
function requestApproval(call: Call) {
  // The raw body has to be inspected, because `call.records` is a list in both cases.
  const isList = Array.isArray(call.body.data);
  for (const record of call.records) takeRequest(record, isList ? 'Approval' : 'Final Approval', call);
  // The id returned for a list is the number of stored requests, so it does not grow when a
  // request only replaces an earlier one.
  return isList ? saved(approvals(call.organisation).requests.length) : rows([]);
}

function mailApprovers({ slots, organisation }: Call) {
  // Typed as unknown because the slot type has no arrays, while this slot must hold a list of user
  // ids.
  const userIds: unknown = slots.UserID;
  if (!Array.isArray(userIds) || userIds.length === 0 || !slotTests.id(slots.ComplaintID))
    throw new BadRequest('A mail notice names its approvers and its complaint');
  approvals(organisation).mails.push({ userIds, complaintId: slots.ComplaintID });
  return saved(0);
}

/** The ordinary breakdowns that start out with a closed analysis have had it approved. */
function earlierApprovals(organisation: Organisation, id: Slot): ApprovalRequest[] {
  const order = findWorkOrder(organisation, id);
  // An analysis with a record was saved in the app, so its approvals are found among the stored
  // requests and none is made up here.
  if (!order?.ordinary || order.analysis.step !== 'closed' || order.analysis.record) return [];
  const at = new Date(order.reported.getTime() + 3 * 3_600_000);
  return [
    { form: 681, documentId: String(id), sender: 'ANITA DESAI', approverId: '31', status: 'Final Approval', remarks: 'Go ahead', at },
  ];
}

const approvalLog: Query = ({ p1 }, { organisation }) =>
  rows(
    [...earlierApprovals(organisation, p1), ...approvals(organisation).requests].flatMap(
      ({ form, documentId, sender, status, remarks, at }) => {
        const process = processes.find(({ requestForm }) => requestForm === form);
        // The log covers both breakdown steps. The form is checked as well as the id, because a
        // log sheet could have the same id as a breakdown. The empty list makes flatMap skip the
        // request.
        if (!process?.breakdown || documentId !== String(p1)) return [];
        const StatusName = status === 'Approval' ? 'Sent for approval' : 'Approved';
        return { ApprovalDate: formatDateTime(at), SentFromUserName: sender, StatusName, FormName: process.name, Remarks: remarks };
      },
    ),
  );

/** The approval routing of breakdowns, complaints and inspections. */
export const approval: Module = {
  writes: ['FPC3S3/', 'EmailSettings/'],
  queries: {
    TAVROAPPROVALCHECK: flowCheck('TavroApproval', { p2: '' }),
    ExecutionApprovalChecking: flowCheck('IsSendApproval', { p1: slotTests.id }, 'p1'),
    INSPECTIONTAVROAPPROVAL: inspectionCheck,
    TAVRHDAPPROVALCHECKING: flowCheck('FlowCheckingTavro', { p1: slotTests.id, p2: '', p6: '' }, 'p1', ticketFlowOf),
    LSINSPECTIONAPPROVALCHECKING: inboxCheck,
    OSINSPECTIONAPPROVALCHECKING: inboxCheck,
    ApprovalLogTavro: approvalLog,
  },
  paths: {
    'FPC2S3/': { headers: 'token', slots: 6, answer: listApprovers },
    'FPC3S3/': { headers: 'token', slots: 13, listOrRecord: true, answer: requestApproval },
    'EmailSettings/': { headers: 'token', slots: 2, answer: mailApprovers },
  },
};
