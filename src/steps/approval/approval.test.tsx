/*
 * Tests the approval routing against a test tenant. The first two tables call `routeApproval`
 * directly, with a callback that reports 'sent' at once. The last block goes the whole way from
 * `useApproval` through the sheet to the stored requests. `setApprovalFlow` selects how the
 * service answers, `tenant.faults` breaks a chosen request, and `approvals` gives the requests and
 * mails that have arrived.
 */
import type { Fault } from '@tenant/faults';
import { approvals, setApprovalFlow, type Flow } from '@tenant/modules/approval';
import { openPhone, press, signIn, useTenant } from '@test/phone';
import { fireEvent, screen, waitFor } from '@testing-library/react-native';

import { visibleToast } from '@/shell/dialogs/queue';
import { Button } from '@/shell/widgets/Button';
import { Screen } from '@/shell/widgets/Screen';

import type { ApprovalProcess, ApprovalResult } from './approvalProcess';
import { ApproverSheet } from './ApproverSheet';
import { NotifyApprovers, SendFinalApproval } from './requests';
import { routeApproval } from './routeApproval';
import { useApproval } from './useApproval';

const tenant = useTenant();
beforeEach(() => signIn(tenant));

/**
 * Has a flow check but no inbox query, so the routing goes from the check straight to the approver
 * list.
 */
const execution: ApprovalProcess = {
  flowCheck: { kind: 'ExecutionApprovalChecking', flag: 'IsSendApproval', slots: (id) => ({ p1: id }) },
  listForm: 701,
  requestForm: 701,
  moduleCode: 3,
  initialRemarks: 'Approval',
  sendFinal: SendFinalApproval,
  notify: NotifyApprovers,
};

/**
 * The reverse case: it has an inbox query but neither `sendFinal` nor `notify`. Its flow check
 * ignores the document's id, which first goes out with the inbox query.
 */
const logSheet: ApprovalProcess = {
  flowCheck: { kind: 'INSPECTIONTAVROAPPROVAL', flag: 'INSPECTIONTAVROAPPROVAL', slots: () => ({ p1: '1015' }) },
  inboxKind: 'LSINSPECTIONAPPROVALCHECKING',
  listForm: 1020,
  requestForm: 1020,
  moduleCode: 22,
  initialRemarks: 'Approval',
};

/**
 * Without a flow check the approvers are loaded at once, so `unchecked` ends as `noApprovers`
 * where `execution` ends as `noFlow`.
 */
const processes = { execution, logSheet, unchecked: { ...execution, flowCheck: undefined } };
type Name = keyof typeof processes;

// The columns are process, flow, expected outcome and expected toast. The flow 'final' occurs
// twice: `execution` sends the final approval, while `logSheet` has no `sendFinal` and so ends as
// without an approval process.
test.each<[Name, Flow, string, string | undefined]>([
  ['execution', 'none', 'noFlow', undefined],
  ['execution', 'approvers', 'sent', undefined],
  ['execution', 'final', 'finalApproval', undefined],
  ['execution', 'noHierarchy', 'noHierarchy', 'No Hierarchy'],
  ['execution', 'noApprovers', 'noApprovers', 'No approval process'],
  ['execution', 'unknown', 'noApprovers', 'No approval process'],
  ['unchecked', 'none', 'noApprovers', 'No approval process'],
  ['logSheet', 'inInbox', 'inInbox', undefined],
  ['logSheet', 'final', 'noApprovers', 'No approval process'],
])('%s with the flow "%s" ends as %s', async (name, flow, outcome, toast) => {
  setApprovalFlow(tenant.organisation(), flow);
  expect(await routeApproval(processes[name], 4518, async () => 'sent')).toMatchObject({ ok: true, outcome });
  expect(visibleToast()?.message).toBe(toast);
  // The callback sends nothing itself, so the outcome 'sent' leaves no request here. Only the
  // final approval is posted by the routing.
  expect(approvals(tenant.organisation()).requests.map(({ status }) => status)).toEqual(
    outcome === 'finalApproval' ? ['Final Approval'] : [],
  );
});

// Refuses one request at each stage in turn: flow check, inbox query, approver list and the
// approval itself.
test.each<[Name, string, string]>([
  ['execution', 'ExecutionApprovalChecking', 'checkFailed'],
  ['logSheet', 'LSINSPECTIONAPPROVALCHECKING', 'checkFailed'],
  ['execution', 'FPC2S3/', 'listFailed'],
  ['execution', 'FPC3S3/', 'notSent'],
])('%s fails when %s is refused', async (name, request, outcome) => {
  // With 'final' the routing itself posts to `FPC3S3/`, so that stage can fail without a sheet.
  setApprovalFlow(tenant.organisation(), 'final');
  tenant.faults.set(request, { refuse: 'Locked' });
  expect(await routeApproval(processes[name], 4518, async () => 'sent')).toMatchObject({ ok: false, outcome, error: 'Locked' });
});

describe('the approver sheet', () => {
  const onEnd = jest.fn<void, [ApprovalResult]>();

  // Connects the hook and the sheet as a page does: the sheet is rendered only while the hook
  // supplies its props.
  function Page() {
    const { start, sheet } = useApproval();
    return (
      <Screen title="Upload">
        <Button title="Start" onPress={() => start(execution, 4518).then(onEnd)} />
        {sheet && <ApproverSheet {...sheet} />}
      </Screen>
    );
  }

  beforeEach(async () => {
    onEnd.mockClear();
    setApprovalFlow(tenant.organisation(), 'namesakes');
    await openPhone([{ name: 'BDMExecutionUpload' }], [{ name: 'BDMExecutionUpload', getComponent: () => Page }]);
    await press('Start');
    await screen.findByText('Send approval to');
  });

  // Picks a row by position, because approvers who share a name also share a label.
  const tick = (index: number) => fireEvent.press(screen.getAllByRole('checkbox')[index]!);

  test('sends to those still ticked, in the order of ticking, even when they share a name', async () => {
    // The remarks start as 'Approval', so the button is enabled and only the missing choice holds
    // the request back.
    await press('Send Approval');
    expect(screen.getByText('! Please select the employee.')).toBeVisible();
    // Ticks the third, second and first row, then unticks the second. Left are indexes 2 and 0,
    // the users 33 and 31.
    for (const index of [2, 1, 0, 1]) tick(index);
    // Not empty as typed, but nothing of it would remain when sent, so the button must be
    // disabled.
    fireEvent.changeText(screen.getByLabelText('Approval Remarks *'), '?!');
    expect(screen.getByRole('button', { name: 'Send Approval' })).toBeDisabled();
    fireEvent.changeText(screen.getByLabelText('Approval Remarks *'), 'Urgent, please!');
    await press('Send Approval');

    await waitFor(() => expect(onEnd).toHaveBeenCalledWith(expect.objectContaining({ outcome: 'sent' })));
    const { requests, mails } = approvals(tenant.organisation());
    expect(requests.map(({ approverId, remarks }) => `${approverId} ${remarks}`)).toEqual(['33 Urgent please', '31 Urgent please']);
    // The mail is not awaited by the sheet, so it may arrive after the result and needs a wait of
    // its own.
    await waitFor(() => expect(mails).toEqual([{ userIds: [33, 31], complaintId: 4518 }]));
  });

  // Only the refusal is certain. After a dropped answer or an error page the request may have been
  // stored, so both the notice and the final error have to say so.
  test.each<[string, Fault, RegExp]>([
    ['refused', { refuse: 'Locked' }, /has not been sent/],
    ['unanswered', 'answerDropped', /may have been sent/],
    ['stored behind an error page', { errorPage: 502, stored: true }, /may have been sent/],
  ])('can be closed once a request was %s, and says whether it may have been sent', async (_, fault, error) => {
    tenant.faults.set('FPC3S3/', fault);
    // `execution` is not `closable`, so there must be no Close button before the first attempt.
    expect(screen.queryByRole('button', { name: 'Close' })).toBeNull();
    tick(0);
    await press('Send Approval');
    await screen.findByRole('button', { name: 'Close' });
    const notice = screen.queryByText('The request may have been sent already.');
    // The pattern from the table also tells whether the notice is due: it matches this phrase in
    // the last two rows and not in the first.
    expect(notice !== null).toBe(error.test('may have been sent'));
    await press('Close');
    await waitFor(() => expect(onEnd).toHaveBeenCalledWith(expect.objectContaining({ ok: false, error: expect.stringMatching(error) })));
  });
});
