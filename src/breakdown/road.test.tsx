/*
 * Takes one breakdown from its analysis through the repair and the occupant's feedback to the
 * finished record, with a standby and an upload in both stages. The functions are steps of a
 * single test and have to run in the order given at the end, since each continues from what the
 * previous one stored. They share the tenant's own `order` object, which changes as requests
 * arrive, so the checks can alternate between the screen and the stored data.
 */
import { approvals, setApprovalFlow } from '@tenant/modules/approval';
import { assignments } from '@tenant/modules/assistedEmployees';
import type { WorkOrder } from '@tenant/modules/breakdown/data';
import { mediaOf } from '@tenant/modules/media';
import { dismissMessages, testOnEveryConnection } from '@test/badConnection';
import { openPhone, press, signIn, useTenant } from '@test/phone';
import { goOn, openBreakdown, pumpBreakdown, standBy, startStage, upload } from '@test/roads/breakdown';
import { fillClosingLists, fillFindings, fillRemarksAndSign } from '@test/roads/breakdownPages';
import { addEmployees } from '@test/roads/employees';
import { addAudio, addPhoto, addVideo } from '@test/roads/media';
import { sign } from '@test/roads/sign';
import { fireEvent, screen } from '@testing-library/react-native';

const tenant = useTenant();

/**
 * Lists a record's stored media as text. Images and signatures include their code, which alone
 * tells `701 image 5` from `701 image 6`. Sorting makes the order of the uploads irrelevant; it
 * compares text, so `sign 25` comes before `sign 7`.
 */
const mediaKinds = (recordId: unknown) =>
  mediaOf(tenant.organisation())
    .filter(({ owner }) => owner === String(recordId))
    .map(({ form, kind, code }) => (kind === 'image' || kind === 'sign' ? `${form} ${kind} ${code}` : `${form} ${kind}`))
    .sort();

/**
 * Covers the whole organisation, so the request made after the analysis is still listed when the
 * repair is checked.
 */
const approvalRequests = () =>
  approvals(tenant.organisation()).requests.map(({ form, status, approverId }) => `${form} ${status} ${approverId}`);

/**
 * Splits the analysis into two sittings to show that a standby keeps the entries. The remarks are
 * typed with punctuation on purpose: `Waiting for the key!` and `Needs a new seal.` are expected
 * in the store without their last character.
 */
async function analyse(order: WorkOrder) {
  await startStage('analysis', order);
  await fillFindings();
  await addPhoto('Take Before Picture', 'Analysis Before Images 1', 'leak.jpeg');
  await standBy('Waiting for the key!');
  expect(order.analysis.step).toBe('standby');
  expect(order.columns).toMatchObject({
    StandByRemarks: 'Waiting for the key',
    RootCause: 'Dry run twice',
    CCMConOnArrivalName: 'Stopped',
  });

  // The mandatory lists come back filled, or Next would refuse.
  await startStage('analysis', order);
  // The remove button shows that the saved photo is back, so `Next` is not pressed on a page that
  // is still being restored.
  await screen.findByRole('button', { name: 'Remove Analysis Before Images 1' });
  await press('Next');
  fireEvent.press(await screen.findByRole('radio', { name: 'No' }));
  await fillRemarksAndSign('Needs a new seal.');
  await goOn();
  expect(screen.getByText('1. 1 Before Picture(s) Added')).toBeVisible();

  // Has to come before the upload, because the approval request checked below results from it.
  // With this flow the upload is expected to send no `TAVROAPPROVALCHECK`.
  setApprovalFlow(tenant.organisation(), 'final');
  await upload();
  expect(order.analysis).toMatchObject({
    step: 'closed',
    record: { p3: 'Water leaking from the seal', p12: 'Needs a new seal', p24: '0' },
  });
  expect(order.columns.CCMCompAffctName).toBe('Mechanical seal');
  expect(mediaKinds(order.analysis.recordId)).toEqual(['700 image 1', '700 sign 3']);
  expect(approvalRequests()).toEqual(['681 Final Approval 15']);
  expect(tenant.asked('TAVROAPPROVALCHECK')).toEqual([]);
  await press('OK');
}

/**
 * Presses `Next` on the unfilled page first, to see the missing signature refused. What is added
 * afterwards has to survive the standby, since `finishRepair` expects it without entering it
 * again.
 */
async function repairUntilStandby(order: WorkOrder) {
  await startStage('execution', order);
  await press('Next');
  expect(await dismissMessages()).toContain('Technician signature is empty');
  await fillClosingLists();
  await addPhoto('Take Before Picture', 'Execution Before Images 1', 'old-seal.jpeg');
  await addPhoto('Take After Picture', 'Execution After Images 1', 'new-seal.jpeg');
  await addVideo();
  await addAudio();
  await addEmployees('SUNITA RAO');
  await fillRemarksAndSign('Seal replaced.');
  await standBy('Test run tomorrow');
  expect(order.execution?.step).toBe('standby');
}

/**
 * The first address is refused and the second accepted in the same open form, so a refusal must
 * not discard the other details.
 */
async function giveFeedback() {
  await press('Edit Occupant Details');
  fireEvent.changeText(screen.getByLabelText('Occupant Email'), 'desk@north.info');
  await press('Update');
  expect(await dismissMessages()).toContain('Please enter valid email id.');
  fireEvent.changeText(screen.getByLabelText('Occupant Email'), 'desk@north.com');
  await press('Update');
  fireEvent.press(screen.getByRole('radio', { name: '4 stars' }));
  fireEvent.changeText(screen.getByLabelText('Occupant Remarks'), 'Quick, clean.');
  fireEvent.press(await screen.findByRole('switch', { name: /Was the place left clean/ }));
  await sign('Occupant Signature');

  // Leaving the page and returning shows that the switch keeps its answer.
  await goOn('Back');
  await goOn();
  expect(screen.getByRole('switch', { name: /Was the place left clean/ })).toBeChecked();
  await goOn('Complete');
}

/**
 * Reads the record id before the work is resumed. Comparing it after the upload proves that the
 * same record was continued and no second one begun.
 */
async function finishRepair(order: WorkOrder) {
  const recordId = order.execution?.recordId;
  await startStage('execution', order);
  await screen.findByRole('button', { name: 'Remove Technician Signature' });
  expect(screen.getByLabelText('Technician Remarks *')).toHaveDisplayValue('Seal replaced');
  await goOn();
  await giveFeedback();
  for (const line of ['3. Corrective action Added', '6. (1) Assisted Employee Added', '7. Audio attached', '8. Video attached'])
    expect(screen.getByText(line)).toBeVisible();

  // Replaces the analysis's flow; this upload names an approver and adds an `Approval` beside the
  // earlier `Final Approval`. The expected record also shows which texts are cleaned: `Quick,
  // clean.` becomes `Quick clean`, while `New seal, 45 mm` keeps its comma.
  setApprovalFlow(tenant.organisation(), 'approvers');
  await upload('ANITA DESAI');
  const record = { p9: 'Seal replaced', p13: 'Replaced', p14: 'New seal, 45 mm', p18: 'Quick clean', p19: 'desk@north.com', p21: 4 };
  expect(order.execution).toMatchObject({ step: 'closed', recordId, record });
  expect(order.columns.CCMConOnLeavName).toBe('Working normally');
  expect(mediaKinds(recordId)).toEqual(['701 audio', '701 image 5', '701 image 6', '701 sign 25', '701 sign 7', '701 video']);
  expect(assignments(tenant.organisation()).filter(({ workOrder }) => workOrder === String(order.id))).toMatchObject([{ stage: '2' }]);
  expect(approvalRequests()).toEqual(['681 Final Approval 15', '701 Approval 31']);
  await press('OK');
}

/**
 * The counts add up what the repair stored. Signatures are counted among the images, so the images
 * 5 and 6 and the signatures 7 and 25 make `Analysis Images: 4`.
 */
async function readRecord(order: WorkOrder) {
  await openBreakdown('execution', order);
  await screen.findByText(/New seal, 45 mm/);
  // Two photos and two signatures
  for (const name of ['Analysis Images: 4', 'Analysis Audio: 1', 'Analysis Video: 1']) await screen.findByRole('button', { name });
  // Expects one entry for each stage's approval request.
  await press('Approval Details');
  expect(screen.getAllByText('FormName')).toHaveLength(2);
}

testOnEveryConnection('a breakdown goes from its analysis to closed', tenant, async () => {
  const order = pumpBreakdown(tenant.organisation(), 'analysis', { OccupantDetails: true });
  await signIn(tenant, 'ravi');
  await openPhone([{ name: 'home' }]);
  await press('Work Orders');

  await analyse(order);
  await repairUntilStandby(order);
  await finishRepair(order);
  await readRecord(order);
});
