/*
 * Drives the breakdown stage pages through the rendered app against a simulated tenant, and checks
 * what the user sees, what the store holds and what the tenant received. `start` seeds one work
 * order, selects it in the store and opens the stage; the tests then act with `press` and `pick`.
 * Trouble is staged with `tenant.faults`, which makes matching requests fail until it is cleared,
 * and with `tenant.hold`, which keeps answers back until the function it returns is called. Both
 * must be set before the action that sends the request, so some tests set them even before
 * `start`.
 */
import { assetColumns, assetOf } from '@tenant/modules/assets/data';
import { reportBreakdowns, rowOf } from '@tenant/modules/breakdown/data';
import { mediaOf } from '@tenant/modules/media';
import { siteSettings } from '@tenant/modules/siteSettings';
import { dismissMessages, untilIdle } from '@test/badConnection';
import { openPhone, press, signIn, useTenant } from '@test/phone';
import { fillClosingLists, fillFindings, fillRemarksAndSign, openPickList, pick } from '@test/roads/breakdownPages';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import BlobUtil from 'react-native-blob-util';

import { keepSignature } from '@/capture/signature/signature';
import { pressBackKey } from '@/shell/dialogs/backKey';
import { isCurrentRoute, openRoute } from '@/shell/navigation';
import { cdispatch, getState } from '@/shell/store';
import type { WorkOrderRow } from '@/shell/store/records';
import type { Stage } from '@/workorders/breakdownStage';

import { extensionOf } from './BdmAnalysis/useDocumentDownload';

const tenant = useTenant();
/**
 * A function rather than a value, so that `waitFor` reads the tenant's media afresh on each
 * attempt.
 */
const stored = () => mediaOf(tenant.organisation());
const radio = (name: string) => screen.getByRole('radio', { name });

/** Opens a stage of a new breakdown of a pump, as the action sheet's Start does. */
async function start(stage: Stage, columns: WorkOrderRow = {}, before = () => {}) {
  await signIn(tenant);
  // The order is seeded after signing in and before the phone opens. Later sources win in the
  // `Object.assign` below, so a test that passes `OccupantDetails: true` overrides the default
  // false.
  const order = reportBreakdowns(tenant.organisation(), 1015, 1)[0]!;
  Object.assign(order.columns, assetColumns(assetOf('NBP-CHWP-002')), { OccupantDetails: false }, columns);
  // An execution needs a closed analysis. It gets a shallow copy of the analysis, so setting its
  // step to 'accepted' leaves the analysis itself at 'closed'.
  order.analysis.step = stage === 'analysis' ? 'accepted' : 'closed';
  if (stage === 'execution') order.execution = { ...order.analysis, step: 'accepted' };
  await openPhone([{ name: 'VoiceTest' }]);
  // The row, the stage text and the start time must be in the store before the route opens,
  // because the page starts from them. `before` runs in between, so what it dispatches looks like
  // something left behind by an earlier work order.
  await act(async () => {
    cdispatch({ type: 'SelectedCCmComplaint', payload: [rowOf(order, stage)] });
    cdispatch({ type: 'ExecuText', payload: stage === 'analysis' ? 'Analyse' : 'Execution' });
    cdispatch({ type: 'WOStartTime', payload: '2026-12-26 10:00:00' });
    before();
    openRoute(stage === 'analysis' ? 'BdmAnalysis' : 'BdmExecution', { IsAssetdata: true });
  });
  // Waiting for Next shows that the page is there; waiting for idle then lets its first requests
  // finish, so that a later hold or fault doesn't catch them.
  await screen.findByRole('button', { name: 'Next' });
  await untilIdle();
  return order;
}

/**
 * Joins the messages into one string, so comparing it with a single text also proves that no
 * second message was shown. Without messages it returns an empty string.
 */
async function nextRefusal() {
  await press('Next');
  return (await dismissMessages()).join();
}

describe('pick lists', () => {
  test('components follow the observation; typed text counts only where the site settings allow it', async () => {
    await start('analysis');
    expect(await nextRefusal()).toBe('Observation details should not be empty');
    await pick('Observation', 'Drain blocked');
    await openPickList('Components Affected');
    await screen.findByRole('option', { name: 'Floor trap' });
    // The rows that were loaded with the page are offered until the answer comes.
    await untilIdle();
    // The count is checked only after the answer, since the floor trap alone could also be among
    // the rows offered before it.
    expect(screen.getAllByRole('option')).toHaveLength(2);
    fireEvent.changeText(screen.getByRole('searchbox'), 'Sump');
    // Leaving the list with the back key keeps the typed text as the value, which the button's
    // label then shows. `void` drops the key handler's result, so that `act` gets a callback
    // returning nothing.
    act(() => void pressBackKey());
    screen.getByRole('button', { name: 'Components Affected *: Sump' });

    // This list has no free text in the default settings: a search without a match offers no
    // button to use it, and closing leaves the placeholder in place.
    await openPickList('Condition On Arrival');
    fireEvent.changeText(screen.getByRole('searchbox'), 'Flooded');
    await screen.findByLabelText('No data');
    expect(screen.queryByRole('button', { name: 'Use the typed text' })).toBeNull();
    await press('Close');
    screen.getByText('Select Condition on Arrival*');
  });

  test('a late answer for another observation offers no components', async () => {
    await start('analysis');
    act(() => openRoute('VoiceTest'));
    // Two holds keep the answers apart. This one catches what is asked while the page reopens and
    // the observation is picked; the second catches the request that opening the list sends, which
    // is the third in total.
    const releaseAll = tenant.hold('CCMCompAffctdDet');
    act(() => openRoute('BdmAnalysis', { IsAssetdata: true }));
    await pick('Observation', 'Drain blocked');
    await waitFor(() => expect(tenant.asked('CCMCompAffctdDet')).toHaveLength(2));
    const release = tenant.hold('CCMCompAffctdDet');
    await openPickList('Components Affected');
    await waitFor(() => expect(tenant.asked('CCMCompAffctdDet')).toHaveLength(3));
    releaseAll();
    // An absence can't be awaited, so the test gives the late answer 100 ms to arrive before it
    // checks that no option appeared.
    await act(() => new Promise((resolve) => setTimeout(resolve, 100)));
    expect(screen.queryAllByRole('option')).toHaveLength(0);
    release();
    expect(await screen.findAllByRole('option')).toHaveLength(2);
  });

  test('optional lists let Next pass, and rows loaded with the page are offered while their reload hangs', async () => {
    // With these three settings at 1, Next passes although only the observation is filled in. They
    // are set before `start`, so that the page opens with them.
    Object.assign(siteSettings(tenant.organisation()), { RootCauseman: 1, ConditionsonArrivalMan: 1, ComponentaffectedMan: 1 });
    await start('analysis');
    // Held only after `start`, so the rows loaded with the page are there while the reload has no
    // answer. The pick has to succeed before `release` is called.
    const release = tenant.hold('CCMObservDet');
    await pick('Observation', 'No fault found');
    release();
    await press('Next');
    expect(isCurrentRoute('BDMAnalysis2')).toBe(true);
  });
});

describe('complaint type', () => {
  test('switching to a general complaint removes the asset and the findings, once the service accepts it', async () => {
    const order = await start('analysis');
    screen.getByText('Tag NO');
    await pick('Observation', 'Drain blocked');
    // Ends with the page idle, whether the service accepted the switch or refused it, so that the
    // caller can check the outcome directly.
    const makeGeneral = async () => {
      fireEvent.press(radio('General Complaint'));
      await press('Ok');
      await untilIdle();
    };

    // The refusal's own text, 'Locked', isn't shown; the user gets the general message. The one
    // picked observation must still be in the store, because findings go only after acceptance.
    tenant.faults.set('ASSETCHANGE', { refuse: 'Locked' });
    await makeGeneral();
    expect([await dismissMessages(), getState().CCMObservationnames.length]).toEqual([['Something went wrong'], 1]);

    tenant.faults.clear();
    await makeGeneral();
    // `order` is the tenant's own record, so the null asset proves that the switch reached the
    // service and didn't just change the screen.
    expect([order.columns.AssetID, getState().CCMObservationnames]).toEqual([null, []]);
    expect(screen.queryByText('Tag NO')).toBeNull();
  });

  test('a late answer to the switch keeps the findings that were entered meanwhile', async () => {
    await start('analysis');
    // Here the observation is picked between the request and its answer. The test above covers the
    // opposite order, in which findings from before the switch are removed.
    const release = tenant.hold('ASSETCHANGE');
    fireEvent.press(radio('General Complaint'));
    await press('Ok');
    await pick('Observation', 'Drain blocked');
    release();
    await untilIdle();
    expect(getState().CCMObservationnames).toHaveLength(1);
  });

  test('an analysis that the scanner reopens is claimed again and keeps its picks', async () => {
    await start('analysis');
    await pick('Observation', 'Drain blocked');
    act(() => openRoute('VoiceTest'));
    act(() => openRoute('BdmAnalysis', { IsAssetdata: true }));
    await untilIdle();
    screen.getByRole('button', { name: 'Observation *: Drain blocked' });
    // One claim comes from `start` and one from reopening the page. A single request would mean
    // that the second visit relied on the first claim.
    expect(tenant.asked('CCMWORKINPROCESS')).toHaveLength(2);
  });
});

test('the material count follows the materials screen, and shows no figure when it could not be loaded', async () => {
  // The fault comes before `start` because the count is loaded with the page. A string name has to
  // match completely, so 'Add material' finds the button only while no figure follows it.
  tenant.faults.set('MATERIALREQSTANDBY', 'silent');
  await start('analysis');
  screen.getByRole('button', { name: 'Add material' });
  tenant.faults.clear();
  // Stands in for closing the materials screen: the changed payload makes the page load the count
  // again, this time with an answer of 0.
  act(() => cdispatch({ type: 'MaterialReload', payload: 'closed' }));
  await screen.findByRole('button', { name: 'Add material: 0' });
});

describe('closing page', () => {
  test('Back saves the drawn signature under the stage record, and No discards the occupant feedback', async () => {
    const order = await start('analysis', { OccupantDetails: true });
    await fillFindings();
    await press('Next');
    await fillRemarksAndSign('Seal worn');
    // The technician's signature exists only as a drawing until the back key is pressed. It must
    // then be stored with code 3 under form 700, owned by the analysis record.
    await act(async () => void pressBackKey());
    await waitFor(() => expect(stored()).toMatchObject([{ code: '3', form: 700, owner: String(order.analysis.recordId) }]));

    await press('Next');
    await screen.findByRole('button', { name: 'Remove Technician Signature' });
    // The occupant's signature and rating are put in directly, to have feedback that answering No
    // must discard. The stored media then number two: code 3 of the technician and code 4 of the
    // occupant.
    act(() => {
      keepSignature({ value: '2', param: 'occupant', ImgCode: '4', ModFormID: 700 }, 'iVBORw0KGgo=');
      cdispatch({ type: 'CCMRatings', payload: '4' });
    });
    await untilIdle();
    expect(stored()).toHaveLength(2);
    expect(await nextRefusal()).toBe('Action code (Corrective) details should not be empty');

    // Next was refused just before for want of an action code. After No the same press succeeds
    // without one, only the technician's signature stays stored, and the rating is emptied.
    fireEvent.press(radio('No'));
    await press('Next');
    await untilIdle();
    expect(stored().map(({ code }) => code)).toEqual(['3']);
    expect(getState()).toMatchObject({ IsAnaliyseClosed: '0', CCMRatings: '', BDMOccuSign: [] });
    expect(isCurrentRoute('BdmAnalysisUpload')).toBe(true);
  });
});

describe('execution', () => {
  test("another work order's signature and picks don't count; the occupant page follows where it is asked for", async () => {
    // These three values are dispatched after the order is selected and before the page opens. If
    // the page trusted them, the first Next would miss the signature refusal and the second the
    // action code refusal.
    const order = await start('execution', { OccupantDetails: true }, () => {
      cdispatch({ type: 'SignDrag', payload: true });
      cdispatch({ type: 'BDMExeTechSignDrag', payload: 'ok' });
      cdispatch({ type: 'ExecSearchActionCodedefault', payload: 'Left over' });
    });
    expect(await nextRefusal()).toBe('Technician signature is empty');
    await fillRemarksAndSign('Seal replaced');
    expect(await nextRefusal()).toBe('Action code (Corrective) details should not be empty');
    await fillClosingLists();
    // The same list first blocks closing and then allows it: waiting for spare parts is refused,
    // working normally lets Next go on to the occupant's page.
    await pick('Condition On Leaving', 'Waiting for spare parts');
    expect(await nextRefusal()).toMatch(/^Work order closure not permitted/);
    await pick('Condition On Leaving', 'Working normally');
    await press('Next');
    await untilIdle();
    expect(isCurrentRoute('BDMFeedback')).toBe(true);
    // The signature must belong to the execution's record under form 701, not to the analysis that
    // the execution was copied from.
    expect(stored()).toMatchObject([{ code: '7', form: 701, owner: String(order.execution?.recordId) }]);
  });
});

test('media that could not be loaded are reported until a retry succeeds', async () => {
  // Set before `start`, since the media are fetched as the page opens.
  tenant.faults.set('FP10S3/', 'silent');
  await start('execution');
  await screen.findByText(/could not be loaded/);
  tenant.faults.clear();
  await press('Try again');
  await waitFor(() => expect(screen.queryByText(/could not be loaded/)).toBeNull());
});

describe('document download', () => {
  const download = async () => {
    await press('Menu');
    await press('Download Documents');
    await untilIdle();
    return (await dismissMessages()).join();
  };

  // Each attempt gets one step further on the same page: no asset, then a failing document
  // request, then a silent file, then success. A failure that left the download marked as running
  // or done would break the next attempt.
  test('each failure has its message and can be retried; a saved file is not downloaded twice', async () => {
    const order = await start('analysis');
    const { AssetID } = order.columns;
    order.columns.AssetID = null;
    expect(await download()).toBe("'The File is not available'");
    order.columns.AssetID = AssetID;
    tenant.faults.set('HelpdeskDocument', { errorPage: 502 });
    expect(await download()).toMatch(/error 502/);
    tenant.faults.clear();
    tenant.faults.set(`documents/${order.id}.pdf`, 'silent');
    expect(await download()).toMatch(/could not be downloaded/);
    tenant.faults.clear();
    expect(await download()).toBe('File Downloaded Successfully');
    // The last call belongs to the attempt that succeeded. The title has to be one plain word with
    // the extension, without spaces or slashes.
    expect(jest.mocked(BlobUtil).config.mock.lastCall?.[0].addAndroidDownloads?.title).toMatch(/^\w+\.pdf$/);
    expect(await download()).toBe('File is already downloaded.');
  });

  // The query has to go before the last slash is looked for: in the second address the part after
  // the last slash would otherwise be 'c', without an extension. Dots in a folder or host name
  // don't count, and the case is kept.
  test.each([
    ['https://host.example/a.b/report.PDF', '.PDF'],
    ['https://host.example/report.docx?sig=a.b/../c', '.docx'],
    ['https://host.example/files.v2/report', ''],
    ['https://host.example', ''],
  ])('the extension of %s is "%s"', (address, extension) => expect(extensionOf(address)).toBe(extension));
});
