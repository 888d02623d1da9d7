/*
 * Drives the material screens as a user would, from the catalogue through the request to the
 * issue, against a simulated service. A test opens a work order, sets faults or holds back answers
 * on the shared `tenant` by request name, and presses what the user sees. It then compares the
 * messages with what the service stored and what the app's store holds. The order matters: a fault
 * or hold has to be in place before the press that sends the request, and is usually cleared
 * before the step that should succeed.
 */
import { catalogueSettings } from '@tenant/modules/materials/catalogue';
import { materialRequests, requestSettings } from '@tenant/modules/materials/requests';
import { dismissMessages, refusal, retryUntil, testOnEveryConnection, untilIdle } from '@test/badConnection';
import { openPhone, press, signIn, useTenant } from '@test/phone';
import { pick } from '@test/roads/breakdownPages';
import { openAnalysis } from '@test/roads/breakdownStart';
import { startWorkOrder, uploadOnce } from '@test/roads/workOrders';
import { act, fireEvent, screen } from '@testing-library/react-native';

import { hasUnsentWork, pendingSaves } from '@/capture/currentWork/work';
import { noAnswer } from '@/shell/dialogs';
import { pressBackKey } from '@/shell/dialogs/backKey';
import { openRoute } from '@/shell/navigation';
import { cdispatch, getState } from '@/shell/store';
import { PagedList } from '@/shell/widgets/PagedList';

const tenant = useTenant();
const button = (name: string) => screen.getByRole('button', { name });
const back = () => act(async () => void pressBackKey());
/**
 * The service keeps the work order as text, so the number is converted before comparing. The
 * filter keeps the list's order, which makes `at(-1)` the last request of that work order.
 */
const requestsOf = (key: number) => materialRequests(tenant.organisation()).filter(({ workOrder }) => workOrder === String(key));
/**
 * Waits until the button exists, whereas `button` throws if it is not there yet. The pattern
 * allows matching a card by the beginning of its name.
 */
const tap = async (name: RegExp) => fireEvent.press(await screen.findByRole('button', { name }));

/**
 * Ends with the material picked but without a quantity, which lets a test press "Add" too early on
 * purpose. Pass `location` for a material that makes the app ask for a store. `name` becomes part
 * of a pattern, so it must be free of pattern characters such as `+` or `(`.
 */
async function pickMaterial(name: string, location?: RegExp) {
  await press('Select Materials');
  await untilIdle();
  fireEvent.changeText(screen.getByRole('searchbox'), name);
  await untilIdle();
  await tap(new RegExp(`^${name}`));
  if (location) await tap(location);
  await press('Yes');
}

async function addMaterial(name: string, quantity: string, location?: RegExp) {
  await pickMaterial(name, location);
  fireEvent.changeText(await screen.findByLabelText('Quantity'), quantity);
  await press('Add');
}

/**
 * The same label opens the form and, on the form, sends the request. Waiting for the preselected
 * store ensures that the next press on it sends.
 */
async function openRequestForm() {
  await press('Material Request');
  await screen.findByRole('button', { name: 'Select Store *: Main store' });
}

/** Opens the materials screen of a preventive work order. */
async function openPreventive(key: number) {
  // The store is filled before the route opens, because `currentOrder` derives everything from it:
  // `Ppmlist` selects the preventive module, and that module reads its key from
  // `PPMCreationAssetIDPK`.
  await act(async () => {
    cdispatch({ type: 'ExecuText', payload: 'Ppmlist' });
    cdispatch({ type: 'SelectedCCmComplaint', payload: [{ PPMCreationAssetIDPK: key, WorkOrder: `PPM/${key}` }] });
    openRoute('Newmaterial');
  });
  await screen.findByRole('button', { name: 'Select Materials' });
}

async function startPreventive(key: number) {
  await signIn(tenant);
  await openPhone([{ name: 'VoiceTest' }]);
  await openPreventive(key);
}

testOnEveryConnection(
  'materials go from the catalogue to their issue',
  tenant,
  async (connection) => {
    const { id } = await openAnalysis(tenant);
    await press('Add material: 0');
    await addMaterial('V-belt A-38', '2', /^Main store, rack C/);
    await addMaterial('Ball bearing 6201', '4');
    await addMaterial('Circuit breaker 6 A', '1');
    // Removes the second of three materials. Two lines remain for the request, 8001 with quantity
    // 2 and 8005 with quantity 1, and the count on the page below later reads 2.
    await press('delete BRG-001');
    await press('Yes');
    // An added material is a plain array, so this check fixes the position of each value too. The
    // quantity stays the text that was typed.
    expect(getState().AddingMaterial[0]).toEqual(['BLT-001', 'V-belt A-38', '2', 7, 'Main store, rack C', 'Yet To Request', '']);

    await openRequestForm();
    await pick('Select Store', 'Central warehouse');
    await retryUntil(
      async () => {
        await press('Material Request');
        await untilIdle();
        // After a lost answer the app asks before it sends the lines or header again, so a round
        // of the retry has to answer that question as well.
        if (screen.queryByText('Send again')) await press('Send again');
      },
      () => screen.queryByText('Material Saved Successfully.'),
    );
    // This is the service's own record and not a copy. The check for `issued` below reads the same
    // object after the issue has changed it.
    const saved = requestsOf(id).at(-1);
    const lines = [
      { materialId: 8001, quantity: '2' },
      { materialId: 8005, quantity: '1' },
    ];
    expect(saved).toMatchObject({ module: '1', storeId: 52, lines, linked: true, status: 'in approval' });
    // Nothing can tell whether an unanswered header was stored. The user was told, and sent it again.
    expect(requestsOf(id).slice(0, -1)).toMatchObject(connection === 'answer dropped' ? [{ lines: [] }] : []);
    await press('ok');
    expect(await screen.findAllByText('Material Requested')).toHaveLength(2);
    expect(button('Select Materials')).toBeDisabled();
    expect(button('Material Request')).toBeDisabled();

    await retryUntil(
      () => press('Material Issue'),
      () => screen.queryByText('Material Issue Submitted Successfully.'),
    );
    await press('OK');
    await back();
    await screen.findByRole('button', { name: 'Add material: 2' });
    expect(saved).toMatchObject({ status: 'issued', finished: true });
    // Order and number of the requests are exact only if nothing had to be repeated. The chain is
    // header, lines, link, approval check and finish.
    if (connection !== 'good') return;
    const chain = ['FP355S1/', 'FP356S1/', 'TAVROCCMMATERIALINSERT', 'MRAPPROVALINSERT', 'TAVROMRINSER'];
    expect(tenant.requests.map(({ name }) => name).filter((name) => chain.includes(name))).toEqual(chain);
    // Two are expected even on a good connection: the request is still in approval at the first
    // press, and `retryUntil` presses again.
    expect(tenant.asked('TAVROMATERIALISSUE')).toHaveLength(2);
  },
  // A refusal of link or finish can't be told from success, so they have cases of their own.
  { except: ['CCMWORKINPROCESS', 'TAVROCCMMATERIALINSERT', 'TAVROMRINSER'] },
);

describe('on a service that lists only finished requests', () => {
  const submit = async () => {
    await press('Material Request');
    await untilIdle();
  };
  // Matching against an array also compares its length, so a retry that stored a second header
  // fails here. The finish must have been asked for once over the whole test, with no message and
  // no pending save left behind.
  const expectOneRequest = async () => {
    screen.getByText('Material Requested Successfully.');
    expect(requestsOf(30_001)).toMatchObject([{ lines: [{ quantity: '4' }], linked: true, status: 'approved', finished: true }]);
    expect([await dismissMessages(), pendingSaves().isEmpty(), tenant.asked('TAVROMRINSER').length]).toEqual([[], true, 1]);
  };

  // Each test starts on the open request form with one material, four ball bearings, still to be
  // requested.
  beforeEach(async () => {
    requestSettings(tenant.organisation()).listsOnlyFinished = true;
    await startPreventive(30_001);
    await addMaterial('Ball bearing 6201', '4');
    await openRequestForm();
  });

  // The service does its work in these cases and only the form of its answer differs. The app must
  // therefore neither report a failure nor keep the request for a retry.
  test.each([
    { linkAnswer: 'another code' },
    { linkAnswer: 'no JSON' },
    { finishAnswer: 'another code' },
    { finishAnswer: 'no JSON' },
  ] as const)('one tap completes the request and leaves nothing to retry: %j', async (settings) => {
    Object.assign(requestSettings(tenant.organisation()), settings);
    await submit();
    await expectOneRequest();
  });

  // `choices` are the answers given on the second attempt. With `answerDropped` the lines were
  // stored, so "Skip" goes on without sending them twice. With `silent` they never arrived, so
  // "Send again" is right. A link can be repeated without asking, hence the empty lists there.
  test.each([
    ['FP356S1/', 'answerDropped', 'may have been saved', ['Skip']],
    ['FP356S1/', 'silent', 'may have been saved', ['Send again']],
    // The approval refuses a request without lines, so the question comes again.
    ['FP356S1/', 'silent', 'may have been saved', ['Skip', 'Send again', 'Send again']],
    ['TAVROPPMMATERIALINSERT', 'silent', noAnswer, []],
    ['TAVROPPMMATERIALINSERT', { errorPage: 502 }, 'error 502', []],
    ['MRAPPROVALINSERT', 'answerDropped', 'may have been saved', []],
  ] as const)('after %s is %s the user reads "%s", and completes it by %j', async (name, fault, message, choices) => {
    tenant.faults.set(name, fault);
    await submit();
    // The first attempt must end in exactly one message, even though several steps of the chain
    // were still to come.
    expect(await dismissMessages()).toEqual([expect.stringContaining(message)]);
    tenant.faults.clear();
    await submit();
    for (const choice of choices) {
      await press(choice);
      await untilIdle();
    }
    await expectOneRequest();
  });
});

describe('what the service refuses for good', () => {
  beforeEach(async () => {
    await startPreventive(30_001);
    await addMaterial('Ball bearing 6201', '4');
    await openRequestForm();
  });

  test('materials that one store refuses can be requested from another', async () => {
    tenant.faults.set('FP356S1/', { refuse: refusal });
    await press('Material Request');
    await screen.findByText(refusal);
    tenant.faults.clear();
    await dismissMessages();
    await pick('Select Store', 'Central warehouse');
    await press('Material Request');
    await screen.findByText('Material Saved Successfully.');
    // The refused attempt leaves its header at store 51 without lines. Choosing the other store
    // starts a new header at 52, and that one carries the four bearings.
    expect(requestsOf(30_001)).toMatchObject([
      { storeId: 51, lines: [] },
      { storeId: 52, lines: [{ quantity: '4' }] },
    ]);
  });

  test('a listed request can be issued before its approval, and is finished without it', async () => {
    // Header, lines and link succeed and only the approval check stays unanswered. That is enough
    // for the request to be listed, so it can be issued.
    tenant.faults.set('MRAPPROVALINSERT', 'silent');
    await press('Material Request');
    await screen.findByText(noAnswer);
    await dismissMessages();
    await back();
    await screen.findByText('Material Requested');
    expect(button('Material Issue')).toBeEnabled();

    tenant.faults.set('MRAPPROVALINSERT', { refuse: refusal });
    await openRequestForm();
    await press('Material Request');
    // The refused approval brings up the question about sending the materials again. "Skip" goes
    // on without sending them, and the finish still follows.
    await press('Skip');
    await press('ok');
    await untilIdle();
    expect(requestsOf(30_001)).toMatchObject([{ finished: true }]);
  });

  // The app takes a refused link for a success, which is why an "ok" comes first. Only the list of
  // requested materials, where the request is absent, brings the warning.
  test('a request without its link is reported, and another one only follows a warning', async () => {
    tenant.faults.set('TAVROPPMMATERIALINSERT', { refuse: refusal });
    await press('Material Request');
    await press('ok');
    await screen.findByText(/may not have linked it/);
    await addMaterial('Ball bearing 6201', '4');
    await openRequestForm();
    await press('Material Request');
    await press('Cancel');
    // "Cancel" must store nothing, so the count stays at 1. Only "Request again" raises it to 2.
    expect(requestsOf(30_001)).toHaveLength(1);
    await press('Material Request');
    await press('Request again');
    await untilIdle();
    expect(requestsOf(30_001)).toHaveLength(2);
  });

  test('"Try again" links a saved request that is still not listed', async () => {
    tenant.faults.set('TAVROPPMMATERIALINSERT', { refuse: refusal });
    await press('Material Request');
    await press('ok');
    await screen.findByText(/may not have linked it/);
    tenant.faults.clear();
    await press('Try again');
    await screen.findByText('Material Requested');
    // A single request shows that "Try again" repeated the link for the saved one and did not
    // store another.
    expect(requestsOf(30_001)).toHaveLength(1);
  });
});

describe('a late list of requested materials keeps those that were added meanwhile', () => {
  // Repeats the steps of `addMaterial` without its `untilIdle` calls, because the held list keeps
  // a request open until `release`. The material has to be added before that answer arrives, or
  // the test would prove nothing.
  const expectKept = async (release: () => void) => {
    await press('Select Materials');
    await tap(/^Ball bearing 6201/);
    await press('Yes');
    fireEvent.changeText(await screen.findByLabelText('Quantity'), '4');
    await press('Add');
    release();
    await untilIdle();
    screen.getByText('Yet To Request');
    expect(button('Material Request')).toBeEnabled();
  };

  test('from the page below', async () => {
    await openAnalysis(tenant);
    await press('Add material: 0');
    // Held before going back, so that the list requested by the page below arrives late, after the
    // reopened screen already has a new material.
    const release = tenant.hold('MATERIALREQSTANDBY');
    await back();
    tenant.faults.clear();
    await press('Add material: 0');
    await expectKept(release);
  });

  test('from the materials screen', async () => {
    const lines = [{ materialId: 8001, quantity: '2' }];
    const request = { id: 1, module: '2', workOrder: '30001', storeId: 51, lines } as const;
    materialRequests(tenant.organisation()).push({ ...request, linked: true, status: 'approved', finished: true });
    // The first load is refused so that "Try again" starts the one that is held. Once released,
    // the list brings the seeded request, and both states must show side by side.
    tenant.faults.set('MATERIALREQSTANDBY', { refuse: refusal });
    await startPreventive(30_001);
    const release = tenant.hold('MATERIALREQSTANDBY');
    await press('Try again');
    await expectKept(release);
    screen.getByText('Material Requested');
  });
});

test('"Add" checks the pick and the quantity; materials that were never requested are not counted', async () => {
  await openAnalysis(tenant);
  await press('Add material: 0');
  // Returns the messages that "Add" caused, joined into one text. An empty text means that the
  // material was accepted.
  const refusalOfAdd = async () => (await press('Add'), (await dismissMessages()).join());
  expect(await refusalOfAdd()).toBe('material not added');
  await pickMaterial('Ball bearing 6201');
  expect(await refusalOfAdd()).toBe('Quantity should not be empty');
  // A blank counts as no quantity.
  fireEvent.changeText(screen.getByLabelText('Quantity'), ' ');
  expect(await refusalOfAdd()).toBe('Quantity should not be empty');
  fireEvent.changeText(screen.getByLabelText('Quantity'), '999');
  expect(await refusalOfAdd()).toBe('');
  await pickMaterial('Ball bearing 6201');
  // The duplicate is reported although no new quantity was typed after the second pick.
  expect(await refusalOfAdd()).toBe('Material already exists');
  await back();
  // The count covers requested materials only, so the bearing that was merely added leaves it at
  // 0. Leaving the screen also drops the current pick.
  await screen.findByRole('button', { name: 'Add material: 0' });
  expect(getState().SelectedMaterial).toEqual([]);
});

test('an unfinished request is finished on a later visit, and is never issued for another work order', async () => {
  await startPreventive(30_001);
  await addMaterial('Ball bearing 6201', '4');
  await openRequestForm();
  // Header and lines get stored and the link does not. The later visit must complete that same
  // request, which the single entry checked below confirms.
  tenant.faults.set('TAVROPPMMATERIALINSERT', 'silent');
  await press('Material Request');
  await screen.findByText(noAnswer);
  tenant.faults.clear();
  await act(async () => openRoute('VoiceTest'));

  await openPreventive(30_001);
  screen.getByText('MR Raised');
  await openRequestForm();
  await press('Material Request');
  await screen.findByText('Material Requested Successfully.');
  await untilIdle();
  expect(requestsOf(30_001)).toMatchObject([{ module: '2', lines: [{ quantity: '4' }], linked: true, finished: true }]);
  await act(async () => openRoute('VoiceTest'));

  // With its own list refused, the screen of 30002 has nothing to show. If it fell back on what
  // 30001 left in the store, "Material Issue" would act on the wrong work order.
  tenant.faults.set('MATERIALREQSTANDBY', { refuse: refusal });
  await openPreventive(30_002);
  expect(button('Material Issue')).toBeDisabled();
  expect(screen.queryByText('Ball bearing 6201')).toBeNull();
  screen.getByRole('button', { name: 'Try again' });
});

test('a request that fails after its screens were left is reported, and the reopened screen offers to finish it', async () => {
  await startPreventive(30_001);
  await addMaterial('Ball bearing 6201', '4');
  await openRequestForm();
  // Holding the header keeps the request running while the user leaves and returns. The failure of
  // the lines then occurs when the form that started the request is gone.
  const releaseHeader = tenant.hold('FP355S1/');
  tenant.faults.set('FP356S1/', 'answerDropped');
  await press('Material Request');
  await act(async () => openRoute('VoiceTest'));
  await openPreventive(30_001);
  releaseHeader();
  await screen.findByText(/^The materials may have been saved/);
  await dismissMessages();
  await screen.findByText(/The request is not finished/);

  tenant.faults.clear();
  await openRequestForm();
  const releaseFinish = tenant.hold('TAVROMRINSER');
  await press('Material Request');
  await press('ok');
  await act(async () => openRoute('VoiceTest'));
  releaseFinish();
  await untilIdle();
  expect(requestsOf(30_001)).toMatchObject([{ lines: [{ quantity: '4' }], finished: true }]);
  // The preventive module's `onRequested` writes the count to the store, so it arrives without any
  // material screen being open: one material, count 1.
  expect(getState().AddedMaterialLength).toBe(1);
});

test.each([
  ['analysis', 'silent', 'It is not finished.'],
  ['preventive', { refuse: refusal }, refusal],
] as const)('%s: the upload waits for the running request, and names one that failed', async (name, fault, reason) => {
  const road = await startWorkOrder(tenant, name);
  await road.fill();
  const openMaterials = async () => {
    // Goes back as many pages as needed, so it works from the upload page as well as from nearby
    // ones.
    while (!screen.queryByRole('button', { name: /^Add material/i })) await back();
    await tap(/^Add material/i);
  };
  const goToUpload = async () => {
    while (!screen.queryByRole('button', { name: 'Upload' })) await press('Next');
  };
  await openMaterials();
  await addMaterial('Ball bearing 6201', '4');
  await openRequestForm();
  // Keeps the request running while the user walks to the upload. Both "back" presses and the
  // upload itself happen before the header is answered.
  const releaseHeader = tenant.hold('FP355S1/');
  tenant.faults.set('FP356S1/', fault);
  await press('Material Request');
  await back();
  await back();
  await goToUpload();
  await press('Upload');
  releaseHeader();
  await untilIdle();
  // One message for the failed request, and a work order that is still being worked on: the upload
  // must not complete it without its materials.
  expect([(await dismissMessages()).length, road.stored.step]).toEqual([1, 'working']);
  screen.getByText(new RegExp(`^The server refused these entries: Material request: ${reason} Open "Add material" `));
  await press('Stay');

  tenant.faults.clear();
  await openMaterials();
  await openRequestForm();
  await press('Material Request');
  await untilIdle();
  // Only silence leaves open whether the lines were stored. A refusal is a definite answer, so
  // that case sends them again without a question.
  if (fault === 'silent') await press('Send again');
  await press('ok');
  await back();
  await goToUpload();
  expect(await uploadOnce()).toEqual(['uploaded']);
  expect(materialRequests(tenant.organisation()).at(-1)).toMatchObject({ lines: [{ quantity: '4' }], linked: true, finished: true });
  await press('OK');
  await untilIdle();
  expect(hasUnsentWork()).toBe(false);
});

test('the request form names the first list without a choice, and loads it again on request', async () => {
  await startPreventive(30_001);
  await addMaterial('Ball bearing 6201', '4');
  tenant.faults.set('FinLedgerID1PK', 'silent');
  await press('Material Request');
  await screen.findByRole('button', { name: 'Try again' });
  await press('Material Request');
  expect(await dismissMessages()).toEqual(['Please select the Cost A/C']);
  tenant.faults.clear();
  await press('Try again');
  await screen.findByRole('button', { name: 'Select Store *: Main store' });
  // "Try again" loads only the list that failed. The departments had already arrived and are not
  // requested a second time.
  expect(tenant.asked('DepartmentIDPK')).toHaveLength(1);
});

test('a material cannot be picked without its store when the stores got a server error', async () => {
  await startPreventive(30_001);
  await press('Select Materials');
  await untilIdle();
  // Set once the catalogue is idle, so the error hits the stores requested by the tap and not the
  // cards.
  tenant.faults.set('MATSTORESTOCK', { errorPage: 500 });
  await tap(/^Ball bearing 6201/);
  await untilIdle();
  expect(await dismissMessages()).toEqual(['The server answered with error 500.']);
  expect(screen.queryByText('Do you want to Add this material.')).toBeNull();
});

test('each stock filter keeps its own rows, and a search without a match keeps them too', async () => {
  await startPreventive(30_001);
  await press('Select Materials');
  await screen.findByText('Code : BLT-001');
  await untilIdle();
  // Counted after the opening load has fetched both filters. An equal count after the switch
  // proves that the rows came from memory.
  const sent = tenant.requests.length;
  fireEvent.press(screen.getByRole('checkbox', { name: 'Not-Available' }));
  await screen.findByText('Code : MCB-001');
  expect(tenant.requests).toHaveLength(sent);

  fireEvent.changeText(screen.getByRole('searchbox'), 'anvil');
  await screen.findByText('No more data to display');
  screen.getByText('Code : MCB-001');
  // Two requests in total: the opening load with an empty search, then the search, where `anvil`
  // becomes `%anvil%`. `p1` is null because a preventive work order has no `ComplaintIDPK`.
  expect(tenant.asked('WITHOUTSTOCK')).toMatchObject([
    { p1: null, p6: '', PageIndex_int: 1 },
    { p6: '%anvil%', PageIndex_int: 1 },
  ]);
});

test('the opening load of the catalogue does not replace a search', async () => {
  await startPreventive(30_001);
  const release = tenant.hold('WITHSTOCK');
  await press('Select Materials');
  fireEvent.press(await screen.findByRole('checkbox', { name: 'Not-Available' }));
  fireEvent.changeText(screen.getByRole('searchbox'), 'breaker');
  await screen.findByText('Code : MCB-001');
  release();
  await untilIdle();
  // The opening load normally goes on to fetch this filter without a search. Once the user has
  // searched, that request must not follow, so only the one for `%breaker%` is allowed.
  expect(tenant.asked('WITHOUTSTOCK')).toMatchObject([{ p6: '%breaker%' }]);
});

test('a material that is listed once for each store keeps all its cards, also across pages', async () => {
  catalogueSettings(tenant.organisation()).listsEachStore = true;
  await startPreventive(30_001);
  await press('Select Materials');
  await untilIdle();
  // Read anew on each call, since the list gets new props with every page.
  const list = () => screen.UNSAFE_getByType(PagedList).props;
  for (let page = 2; page <= 3; page += 1) {
    act(() => void list().onEnd());
    await untilIdle();
  }
  // Counts distinct keys. A key made from the material alone would be the same for each of its
  // stores, and the set would be smaller than 30.
  expect(new Set(list().rows.map(list().keyOf)).size).toBe(30);
});

test('the SLA view lists the planned materials', async () => {
  await startPreventive(30_008);
  await act(async () => openRoute('ShowMaterials'));
  expect(await screen.findByText('V-belt A-38')).toBeVisible();
  // The unit appears once per card, so this counts the three planned materials.
  expect(screen.getAllByText(': Nos')).toHaveLength(3);
});
