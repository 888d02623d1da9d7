/*
 * Walks through the acknowledgement screens as a user would, from the search form over the counts
 * and lists to feedback, signature and details. Each test starts signed in on the search screen
 * and drives the simulated tenant, which can refuse, delay or drop answers. Results are checked on
 * both sides: what the screen shows, and what the tenant was asked or has recorded.
 */
import { FlashList } from '@shopify/flash-list';
import type { Fault } from '@tenant/faults';
import { acknowledgements } from '@tenant/modules/acknowledgement/signing';
import { mediaOf } from '@tenant/modules/media';
import { dismissMessages, refusal, retryUntil, testOnEveryConnection, untilIdle } from '@test/badConnection';
import { choose } from '@test/controls';
import { openPhone, press, signIn, useTenant } from '@test/phone';
import { countOf, daysAgo, fillFeedback, openList, pickDay, showCounts, submitFeedback, toggle } from '@test/roads/acknowledgement';
import { sign } from '@test/roads/sign';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { format } from 'date-fns/format';
import { ScrollView } from 'react-native';

import { visibleToast } from '@/shell/dialogs/queue';
import { isCurrentRoute } from '@/shell/navigation';
import { getState } from '@/shell/store';
import type { AcknowledgeWorkOrderRow } from '@/shell/store/rows/acknowledgement';
import { PagedList } from '@/shell/widgets/PagedList';

jest.mock('@/capture/photos/Slides', () => ({ Slides: () => null }));

const tenant = useTenant();
const list = () => screen.UNSAFE_getByType(FlashList);
/**
 * Read from the props of PagedList rather than from the screen, so rows that are loaded but not
 * rendered count too.
 */
const listedRows = () => screen.UNSAFE_getByType(PagedList).props.rows as AcknowledgeWorkOrderRow[];
const signed = () => [...acknowledgements(tenant.organisation())];

/**
 * Fires the list's end event by hand, since no real scrolling happens in a test, then waits until
 * the next page has been dealt with.
 */
async function reachEnd() {
  await act(async () => void fireEvent(list(), 'endReached'));
  await untilIdle();
}

/**
 * Presses a button and returns the messages it caused as one string. They are dismissed on the
 * way, so the next step starts without an open dialog.
 */
async function messageOf(button: string) {
  await press(button);
  return (await dismissMessages()).join();
}

beforeEach(async () => {
  await signIn(tenant);
  await openPhone([{ name: 'CAFindClosedWO' }]);
});

testOnEveryConnection('one signature acknowledges breakdowns selected over two pages', tenant, async () => {
  await showCounts(60);
  // Taken before anything is signed, because the final check compares differences: three more
  // signed, three fewer not signed.
  const before = [countOf('Breakdown, Signed'), countOf('Breakdown, Not Signed')] as const;
  await openList('Breakdown, Not Signed');
  // Row 2 is ticked before row 0 on purpose. The expected result below is in list order, so the
  // order of ticking must not matter.
  await toggle(`Select ${listedRows()[2]?.ComplaintNo}`);
  await toggle(`Select ${listedRows()[0]?.ComplaintNo}`);
  await reachEnd();
  // The list renders only the rows near the visible part, so it has to be scrolled before the
  // checkbox of row 10 can be found.
  await act(async () => fireEvent.scroll(list().findByType(ScrollView), { nativeEvent: { contentOffset: { x: 0, y: 2700 } } }));
  await untilIdle();
  await toggle(`Select ${listedRows()[10]?.ComplaintNo}`);
  // Indexes 0 and 2 come from the first page and 10 from the second. filter keeps them in list
  // order.
  const chosen = listedRows().filter((_, index) => [0, 2, 10].includes(index));
  await press('Next');
  await fillFeedback();
  await submitFeedback();

  // Three work orders share one stored signature: there must be no second medium, and each
  // acknowledgement has to carry the id of this one.
  const [signature, ...others] = mediaOf(tenant.organisation());
  expect(others).toEqual([]);
  const acknowledgement = { rating: 4, remarks: 'Good work, thank you!', contact: null, signatureId: signature?.id };
  expect(signed()).toEqual(chosen.map(({ ComplaintIDPK }) => [`CCM ${ComplaintIDPK}`, acknowledgement]));
  expect([countOf('Breakdown, Signed'), countOf('Breakdown, Not Signed')]).toEqual([before[0] + 3, before[1] - 3]);
  // The selection has to be empty after a successful submission, or the next acknowledgement would
  // start with work orders that are already signed.
  expect(getState().BDMOccuSign).toEqual([]);
});

test('the search form names the first missing entry, sends whole days and is empty afterwards', async () => {
  expect(await messageOf('Show')).toBe('Alert Kindly select the From Date');
  await pickDay('From', daysAgo(9));
  // Ten days ago lies before the From Date of nine days ago, so this choice is rejected with a
  // message as soon as it is made.
  await pickDay('To', daysAgo(10));
  expect(await dismissMessages()).toEqual(['Alert To Date should be greater than From Date']);
  await pickDay('To', daysAgo(5));
  // Choosing From again clears To, even though five days ago would still be later than eight days
  // ago. The next message proves it by asking for the To Date.
  await pickDay('From', daysAgo(8));
  expect(await messageOf('Show')).toBe('Alert Kindly select the To Date');
  // The same day for both ends is allowed; only an earlier To Date is rejected.
  await pickDay('To', daysAgo(8));
  expect(await messageOf('Show')).toBe('Alert Kindly select the Contract');
  expect(await messageOf('Location *')).toBe('Alert Kindly select the contract');
  await choose('Contract *', 'St. Anne Hospital');
  expect(await messageOf('Show')).toBe('Alert Kindly select the Location');
  await choose('Location *', 'Old Town');
  await press('Show');
  await untilIdle();

  const day = format(daysAgo(8), 'yyyy-MM-dd');
  expect(tenant.asked('LocalityIDPK')).toMatchObject([{ p3: 108, p6: '', PageSize_int: 100 }]);
  // A single day still covers 24 hours, because the first second of From and the last second of To
  // are sent.
  expect(tenant.asked('CUSTOMERSIGNCOUNT')).toMatchObject([{ p4: 108, p5: 11, p9: `${day} 00:00:00`, p10: `${day} 23:59:59` }]);
  await press('Back');
  expect(screen.queryByText('Kindly select the Location')).toBeNull();
  expect(await messageOf('Show')).toBe('Alert Kindly select the From Date');
});

test('failed counts show no figure, a failed page is requested again, and Select ALL covers the loaded rows', async () => {
  // With the counts refused, the button shows a dash instead of a number, which would look like a
  // real count. It must still open the list.
  tenant.faults.set('CUSTOMERSIGNCOUNT', { refuse: refusal });
  await showCounts(60);
  expect(screen.getByRole('button', { name: 'Preventive, Not Signed: –' })).toBeVisible();
  await openList('Preventive, Not Signed');
  expect(await messageOf('Next')).toBe('Alert No Selected Work Orders Found');
  await toggle('Select ALL');
  // Set only after the first page has loaded, so that just the request for page 2 goes unanswered.
  tenant.faults.set('PPMNOTSIGNEDLIST', 'silent');
  await reachEnd();
  tenant.faults.clear();
  await press('Try again');
  await screen.findByText('All (20)');
  await dismissMessages();
  // Page 2 appears twice, once for the failed request and once for the retry. Page 1 must not be
  // loaded again.
  expect(tenant.asked('PPMNOTSIGNEDLIST').map((slots) => slots.PageIndex_int)).toEqual([1, 2, 2]);
  expect(screen.getByRole('checkbox', { name: 'Select ALL' })).toBeChecked();
  await toggle(`Select ${listedRows()[0]?.WorkOrder}`);
  expect(screen.getByRole('checkbox', { name: 'Select ALL' })).not.toBeChecked();
  // Nine rows, indexes 1 to 9: the first was just unticked, and those from index 10 on arrived
  // after Select ALL was pressed.
  const chosen = listedRows().slice(1, 10);

  await press('Next');
  // The checks run in the order rating, remarks, signature. Each step below fills in just enough
  // to reach the next message.
  expect(await messageOf('Submit')).toBe('Please give rating before submit');
  await fillFeedback('5 stars', '');
  expect(await messageOf('Submit')).toBe('Please enter remarks before submit');
  await fillFeedback();
  await press('Clear Occupant Signature');
  expect(await messageOf('Submit')).toBe('Please put occupant signature');
  await fillFeedback();
  // The comma in the name has to become a space, because the slot is split at commas. With email
  // and mobile empty, 'Haddad Farah,,' remains.
  fireEvent.changeText(screen.getByLabelText('Occupant Name'), 'Haddad,Farah');
  await submitFeedback();
  expect(signed()).toMatchObject(chosen.map((row) => [`PPM ${row.PPMCreationAssetIDPK}`, { contact: 'Haddad Farah,,' }]));
});

test('an acknowledgement that is answered late is sent once, and its work order leaves the list', async () => {
  await showCounts(60);
  await openList('Breakdown, Not Signed');
  const box = `Select ${listedRows()[0]?.ComplaintNo}`;
  await toggle(box);
  await press('Next');
  await fillFeedback();
  // Holds back the answer until release is called, so the steps in between happen while the
  // acknowledgement is still in flight.
  const release = tenant.hold('RATINGUPDATE');
  const submit = screen.getByRole('button', { name: 'Submit' });
  // Both presses happen inside one act, so the second arrives before a new render could have
  // disabled the button.
  await act(async () => [fireEvent.press(submit), fireEvent.press(submit)]);
  await press('Back');
  await press('Next');
  // The page was left and opened again during the request. It must not offer Submit, or the same
  // work order could be sent twice.
  expect(screen.queryByRole('button', { name: 'Submit' })).toBeNull();
  await press('Back');
  release();
  await screen.findByText('FeedBack Submitted');
  await press('OK');
  await untilIdle();

  // One request for the signature and one for the rating, in spite of the double press and the
  // reopened page.
  expect([tenant.asked('FP10S1/').length, tenant.asked('RATINGUPDATE').length]).toEqual([1, 1]);
  expect(isCurrentRoute('CAWOLists')).toBe(true);
  expect(screen.queryByRole('checkbox', { name: box })).toBeNull();
});

test.each(['on the same page', 'after reopening the page'])('a signature that is redrawn %s is the one that counts', async (when) => {
  await showCounts(60);
  await openList('Breakdown, Not Signed');
  await toggle(`Select ${listedRows()[0]?.ComplaintNo}`);
  await press('Next');
  const failToSubmit = async (fault: Fault) => {
    tenant.faults.set('FP10S1/', fault);
    // Presses Submit again until a toast reports the failure, and only then removes the fault, so
    // the submission is known to have failed.
    await retryUntil(() => press('Submit'), visibleToast);
    tenant.faults.clear();
  };
  await fillFeedback();
  await failToSubmit('answerDropped');
  if (when === 'after reopening the page') {
    await press('Back');
    await press('Next');
    await fillFeedback();
  }
  await sign('Occupant Signature *', 'redrawn');
  await failToSubmit('silent');
  await submitFeedback();

  // The tenant ends up with two media of the same name, the first drawing and the redrawn one. The
  // acknowledgement must refer to the second, not to an id remembered from the earlier attempt.
  const [first, second, ...others] = mediaOf(tenant.organisation());
  expect([first?.name, others]).toEqual([second?.name, []]);
  expect(signed()).toMatchObject([[expect.anything(), { signatureId: second?.id }]]);
});

test.each([
  { name: 'Breakdown', module: 'BDM', employees: 'FP297S3/', remarks: 'CCMEmpRemarks' },
  { name: 'Preventive', module: 'PPM', employees: 'FP473S3/', remarks: 'TechRemarks' },
])(
  'a signed $module work order shows its employees and pictures, also after a failed load',
  async ({ name, module, employees, remarks }) => {
    await showCounts(60);
    await openList(`${name}, Signed`);
    expect(screen.queryAllByRole('checkbox')).toEqual([]);
    const [row] = listedRows();
    // Only the pictures are refused. The employees and remarks checked next must appear
    // regardless.
    tenant.faults.set('FP10S3/', { refuse: refusal });
    await act(async () => void fireEvent.press(screen.getAllByRole('button', { name: /^Work order / })[0]!));
    await screen.findByText('Employee Name');
    await untilIdle();
    expect(screen.getByText(String(row?.[remarks]))).toBeVisible();
    expect(screen.queryByText('Intimate to Close') !== null).toBe(module === 'BDM');
    // A breakdown is looked up by its complaint, with p10 '2' for form 701 and '1' otherwise. A
    // preventive work order needs only p13.
    const keys =
      module === 'BDM' ? { p10: row?.ModFormID === 701 ? '2' : '1', p21: row?.ComplaintIDPK } : { p13: row?.PPMCreationAssetIDPK };
    expect(tenant.asked(employees)).toMatchObject([keys]);

    tenant.faults.clear();
    // The fault is already cleared, so this refusal comes from the load made when the details
    // opened. Pressing once more shows the pictures.
    expect(await messageOf(`${module} Image`)).toBe(refusal);
    await untilIdle();
    await press(`${module} Image`);
    expect(await screen.findByText(/^\(1\/[1-3]\)$/)).toBeVisible();
  },
);
