/*
 * Opens the record view and the complaint attachments on a test phone and checks what they show,
 * what they request and how they recover from failed loads. Each test first calls `select`, which
 * signs in, opens the list and puts a work order into the store, and only then opens the screen
 * under test. Faults are set per request path before that screen opens, and lifted before the
 * retry that should succeed.
 */
import { workOrders, type WorkOrder } from '@tenant/modules/breakdown/data';
import { untilIdle } from '@test/badConnection';
import { openPhone, page, press, signIn, useTenant } from '@test/phone';
import { act, screen } from '@testing-library/react-native';

import { noAnswer } from '@/shell/dialogs';
import { openRoute } from '@/shell/navigation';
import { cdispatch } from '@/shell/store';

import { BdmAnalysisdetails } from './BdmAnalysisdetails';
import { BdmClientAttachments } from './BdmClientAttachments';

const tenant = useTenant();

/**
 * Takes the first work order that matches, so the predicate has to state each property the test
 * relies on. Without a match the test breaks off at `order.columns`.
 */
async function select(test: (order: WorkOrder) => unknown) {
  await signIn(tenant);
  const order = workOrders(tenant.organisation()).find(test)!;
  await openPhone(
    [{ name: 'BDMList', params: { statusid: 'Bdmlist' } }],
    [
      { name: 'BDMList', getComponent: page('List') },
      { name: 'BdmAnalysisdetails', getComponent: () => BdmAnalysisdetails },
      { name: 'BdmClientAttachments', getComponent: () => BdmClientAttachments },
    ],
  );
  // Replaces a tap on the list. `act` lets the mounted screens take in the selection before the
  // next step.
  act(() => cdispatch({ type: 'SelectedCCmComplaint', payload: [order.columns] }));
  return order;
}

const hasEveryKind = ({ columns }: WorkOrder) => columns.AssetID && columns.ComplaintNatureName === 'Abnormal noise';
/**
 * A closed execution guarantees that `order.execution` exists, and its record id is what the
 * `execlose` case compares.
 */
const isRepaired = (order: WorkOrder) => hasEveryKind(order) && order.execution?.step === 'closed' && order.id % 2 === 0;

// Both cases view the same kind of order. Form 700 has to ask for the media of the analysis record
// and the employees of stage 1, form 701 for those of the execution record and stage 2.
test.each([
  { stage: 'exeopen', form: 700, work: 'analysis', label: 'Root Cause', checkPoints: 1 },
  { stage: 'execlose', form: 701, work: 'execution', label: 'CarriedOut', checkPoints: 0 },
] as const)('the record view "$stage" shows its own record, media and employees', async ({ stage, form, work, label, checkPoints }) => {
  // The expected minutes follow from the order's id: 1024 would give 20 + 24, shown as `44 Mins`.
  const order = await select(isRepaired);
  act(() => openRoute('BdmAnalysisdetails', { stage }));
  await screen.findByText(label);
  await untilIdle();
  screen.getByText('Asset Related Complaint');
  screen.getByText(`${20 + (order.id % 50)} Mins`);
  expect(screen.getAllByText(/^\d\d-\d\d-\d{4} \d\d:\d\d:\d\d$/)).toHaveLength(2);
  expect(screen.queryAllByText('CheckPoints Details')).toHaveLength(checkPoints);
  expect(tenant.asked('FP10S3/')).toMatchObject([{ p14: order[work]?.recordId, p15: form }]);
  expect(tenant.asked('FP297S3/')).toMatchObject([{ p10: form === 700 ? '1' : '2', p21: order.id }]);

  // Two photos and the signature
  screen.getByRole('button', { name: 'Analysis Images: 3' });
  await press('Analysis Video: 1');
  screen.getByLabelText(/^Video at .*fan.mp4$/);
  await press('Close');
  await press('Approval Details');
  screen.getByText('There is no approval requests.');
  await press('Assisted Employee');
  screen.getByRole('heading', { name: 'Assisted Employee' });
});

// The two loads fail differently: one is refused with a text that is shown as it stands, the other
// gets no answer. Lifting the first fault alone leaves the media load failed. The press on
// `Analysis Images` then shows that failure, and the count of 3 appears without a further press
// because the faults were cleared beforehand.
test('the record view reports failed loads instead of showing them as empty, and retries them', async () => {
  await select(isRepaired);
  tenant.faults.set('FP700S3/', { refuse: 'Not now' }).set('FP10S3/', 'silent');
  act(() => openRoute('BdmAnalysisdetails', { stage: 'exeopen' }));
  await screen.findByText('Not now');
  tenant.faults.delete('FP700S3/');
  await press('Try again');
  await untilIdle();
  tenant.faults.clear();
  await press('Analysis Images');
  screen.getByText(noAnswer);
  await screen.findByRole('button', { name: 'Analysis Images: 3' });
});

// Besides the listing, this checks that there is no third image and that the last request carries
// no `x-tokenid` header.
test('complaint attachments are listed by kind after a failed load is retried', async () => {
  await select(hasEveryKind);
  tenant.faults.set('FP10S3/', 'silent');
  act(() => openRoute('BdmClientAttachments'));
  await screen.findByText(noAnswer);
  tenant.faults.clear();
  await press('Try again');
  await press('Video 1');
  screen.getByLabelText(/^Video at .*fan.mp4$/);
  await press('Close');
  screen.getByRole('button', { name: 'Audio 1' });
  expect(screen.queryByRole('button', { name: 'Image 3' })).toBeNull();
  expect(tenant.requests.at(-1)?.headers['x-tokenid']).toBeUndefined();
});

// Both conditions are negated one by one. Negating `hasEveryKind` as a whole would also admit
// orders that meet one of them.
test('a complaint without attachments says so for each kind', async () => {
  await select(({ columns }) => !columns.AssetID && columns.ComplaintNatureName !== 'Abnormal noise');
  act(() => openRoute('BdmClientAttachments'));
  for (const text of ['No images', 'No Video', 'No Audio']) await screen.findByText(text);
});
