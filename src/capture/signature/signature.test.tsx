/*
 * Draws, saves, removes and retries signatures on a small page, and compares what the test tenant
 * has stored with what the slot and its drawn flag hold in the store. Each test starts signed in
 * with work order 41 open. Faults are set per request name and cleared again to let a retry
 * succeed, and `pending.repeat()` stands for the repeat of open saves before an upload, expected
 * to give undefined once nothing is left over.
 */
import { mediaOf } from '@tenant/modules/media';
import { untilIdle } from '@test/badConnection';
import { openPhone, press, signIn, useTenant } from '@test/phone';
import { sign } from '@test/roads/sign';
import { act, screen, waitFor } from '@testing-library/react-native';
import { useRef } from 'react';

import { formatDateTime } from '@/shell/service/dates';
import { cdispatch, getState } from '@/shell/store';
import { Button } from '@/shell/widgets/Button';
import { Screen } from '@/shell/widgets/Screen';

import { openWork, currentWork } from '../currentWork/work';
import { listMedia, saveMedia } from '../media/mediaStore';
import { LoadWorkOrderMedia } from '../photos/loadMedia';
import { DeleteSignature, keepSignature, ResetSign, showListedSignature, type Drawing } from './signature';
import { SignatureArea, type SignatureHandle } from './SignatureArea';

const goOn = jest.fn();
/**
 * Slot '1' is the one behind `BDMTechSign` and `BDMTechSignDrag`; code 3 and form 700 come back in
 * the stored records.
 */
const technician: Drawing = { value: '1', param: 'Tech', ImgCode: '3', ModFormID: 700 };

/**
 * `goOn` runs only after `Signsave` has resolved, so its calls show how long the page was made to
 * wait.
 */
function Closing({ drawing }: { drawing: Drawing }) {
  const signature = useRef<SignatureHandle>(null);
  return (
    <Screen title="Closing">
      <SignatureArea ref={signature} title="Technician Signature *" {...drawing} />
      <Button title="Next" onPress={() => void signature.current?.Signsave().then(goOn)} />
    </Screen>
  );
}

const tenant = useTenant();
const stored = () => mediaOf(tenant.organisation());

async function openClosing(key = 41, drawing = technician) {
  // The record id follows from the key: 41 gives owner 9001 and 42 gives 9002, so a stored
  // signature shows which work order it was saved for.
  openWork({ module: 'analysis', key, recordId: 8960 + key, claim: async () => 8960 + key });
  await openPhone([{ name: 'BDMAnalysis2' }], [{ name: 'BDMAnalysis2', getComponent: () => () => <Closing drawing={drawing} /> }]);
}

beforeEach(async () => {
  await signIn(tenant);
  await openClosing();
});

test('a drawn signature is stored for the work order and removed again; an empty pad saves nothing', async () => {
  await press('Next');
  expect(getState().BDMTechSign).toEqual([]);
  await sign();
  expect(getState()).toMatchObject({ SignDrag: true, BDMTechSignDrag: 'ok' });
  await press('Next');
  await waitFor(() => expect(stored()).toMatchObject([{ owner: '9001', form: 700, code: '3', kind: 'sign', type: 'png' }]));
  // The name is a four-digit number without a leading zero, then `param`, then more digits.
  expect(stored()[0]?.name).toMatch(/^[1-9]\d{3}Tech\d+\.png$/);
  await waitFor(() => expect(getState().BDMTechSign[0]?.AdminImageIDPK).toBe(stored()[0]?.id));
  await press('Remove');
  await waitFor(() => expect(stored()).toEqual([]));
  await screen.findByRole('button', { name: 'Clear' });
  expect(getState()).toMatchObject({ BDMTechSign: [], SignDrag: false, BDMTechSignDrag: '' });
});

test('a double tap on Next waits for the picture of the signature both times', async () => {
  let draw = () => {};
  const svg = jest.requireMock('react-native-svg/lib/commonjs/fabric/NativeSvgViewModule').default;
  // Holds back the pad's picture until `draw` is called, so that both taps happen while it is
  // still being made.
  const slow = jest.spyOn(svg, 'toDataURL').mockImplementation((_view, _options, give) => {
    draw = () => (give as (png: string) => void)(btoa('slow'));
  });
  await sign();
  await press('Next');
  await press('Next');
  expect(goOn).not.toHaveBeenCalled();
  await act(async () => draw());
  // Both taps go on, but the second one waited for the first one's picture instead of saving
  // again, so the slot holds one record.
  expect([goOn.mock.calls.length, getState().BDMTechSign.length]).toEqual([2, 1]);
  slow.mockRestore();
});

test('a signature removed while it is being saved does not come back', async () => {
  // The delay keeps the save underway while Remove is pressed, so the deletion has to deal with a
  // record that arrives late.
  tenant.faults.set('FP10S1/', { late: 300 });
  await sign();
  await press('Next');
  await press('Remove');
  await waitFor(() => expect(tenant.requests.map(({ name }) => name)).toContain('CCMIMAGEDELETE'));
  await waitFor(() => expect(stored()).toEqual([]));
  expect(getState().BDMTechSign).toEqual([]);
});

test.each(['silent', 'answerDropped'] as const)(
  'a removal without a response (%s) empties the pad and ends before the upload',
  async (fault) => {
    await sign();
    await press('Next');
    await untilIdle();
    tenant.faults.set('CCMIMAGEDELETE', fault);
    await press('Remove');
    await screen.findByRole('button', { name: 'Clear' });
    await untilIdle();
    expect(await listMedia(9001, 700)).toMatchObject({ ok: true, rows: [] });
    // With the fault gone, a deletion that is still queued can get its answer. Afterwards neither
    // the tenant nor the slot may hold the signature.
    tenant.faults.clear();
    expect(await currentWork()?.pending.repeat()).toBeUndefined();
    expect([stored(), getState().BDMTechSign]).toEqual([[], []]);
  },
);

test('a signature does not count while it is being removed, and counts again when the removal is refused', async () => {
  await sign();
  await press('Next');
  await untilIdle();
  tenant.faults.set('CCMIMAGEDELETE', { refuse: 'Locked' });
  // Not awaited yet, so that the next check sees the slot while the deletion is still open. The
  // refusal then brings the record and its flag back.
  const removal = DeleteSignature('1');
  expect(getState()).toMatchObject({ BDMTechSign: [], BDMTechSignDrag: '' });
  await act(() => removal);
  expect(getState()).toMatchObject({ BDMTechSign: [{ AdminImageIDPK: stored()[0]?.id }], BDMTechSignDrag: 'ok' });
});

test.each([
  ['FP10S3/', 'answerDropped'],
  ['FP10S1/', 'answerDropped'],
  ['CCMIMAGEDELETE', 'answerDropped'],
  ['FP10S3/', { errorPage: 502 }],
  ['CCMIMAGEDELETE', { errorPage: 502 }],
] as const)(
  'a signature drawn after a failed media list replaces the stored one, also when %s fails at first (%j)',
  async (request, fault) => {
    const medium = { kind: 'sign', source: 'data:image/png;base64,iVBORw0KGgo=', owner: 9001, form: 700, time: formatDateTime() } as const;
    // Both belong to the same owner and form. Only the one with code 3 shares the code of the
    // drawn signature, so the one with code 4 must survive the replacement.
    await saveMedia({ ...medium, code: '3', name: 'earlier.png' });
    await saveMedia({ ...medium, code: '4', name: 'occupant.png' });
    // The failed list leaves the page unaware of `earlier.png`, so the save has to look it up by
    // itself.
    tenant.faults.set('FP10S3/', 'silent');
    await LoadWorkOrderMedia({ form: 700, lists: {}, signatures: { 3: '1' } }, 9001);
    tenant.faults.clear();

    // Each case breaks one step of the replacement at first: the lookup, the save or the deletion
    // of the earlier signature.
    tenant.faults.set(request, fault);
    await sign();
    await press('Next');
    await untilIdle();
    tenant.faults.clear();
    expect(await act(async () => currentWork()?.pending.repeat())).toBeUndefined();
    // The array must match in length too, so this also proves that `earlier.png` is gone and the
    // new signature was stored once.
    expect(stored()).toMatchObject([{ name: 'occupant.png' }, { code: '3', id: getState().BDMTechSign[0]?.AdminImageIDPK }]);
  },
);

test('a refused signature is reported, kept, and stored by the retry before the upload', async () => {
  tenant.faults.set('FP10S1/', { refuse: 'The store is closed for maintenance' });
  await sign();
  await press('Next');
  await screen.findByText('The store is closed for maintenance');
  expect(getState().BDMTechSign).toHaveLength(1);
  // The tenant still refuses, so this repeat fails as well and the save stays among the refused
  // ones. Only the repeat after the fault is cleared stores it.
  await act(async () => currentWork()?.pending.repeat());
  expect(currentWork()?.pending.refused()).toMatchObject([{ refusal: { outcome: 'refused' } }]);
  tenant.faults.clear();
  expect(await act(async () => currentWork()?.pending.repeat())).toBeUndefined();
  expect(stored()).toHaveLength(1);
  expect(getState().BDMTechSign[0]?.AdminImageIDPK).toBe(stored()[0]?.id);
});

test('an inspection signature is saved under its row; an incident signature is left for its page to save', async () => {
  const pad = { param: 'Tech', ImgCode: '38', ModFormID: 1020 } as const;
  // This row supplies the owner: the signature is stored under 310, not under the open work
  // order's 9001.
  cdispatch({ type: 'SelectedIMLSComplaint', payload: [{ DSMCreationAssetIDPK: 310 }] });
  keepSignature({ ...pad, value: '12', nameOf: (signname) => `LS-77${signname}` }, 'iVBORw0KGgo=');
  // The slot stays empty until the service has accepted the signature, unlike slot '1', which is
  // filled even when the save is refused.
  expect(getState().InspectionLSTechSign).toEqual([]);
  await waitFor(() => expect(getState().InspectionLSTechSign).toHaveLength(1));
  expect(stored()).toMatchObject([{ owner: '310', form: 1020, code: '38', name: expect.stringMatching(/^LS-77Tech\d+\.png$/) }]);

  keepSignature({ ...pad, value: '3', ImgCode: '26', ModFormID: 828 }, 'iVBORw0KGgo=');
  // The null id marks a record that is not stored. The tenant's count stays at one, because this
  // signature is left to its page.
  expect(getState().PPMTechSign).toMatchObject([{ ImgCode: '26', AdminImageIDPK: null }]);
  expect(stored()).toHaveLength(1);
});

test('an unsaved signature is marked, outlives Clear on another work order, and is back when its own is reopened', async () => {
  tenant.faults.set('FP10S1/', 'silent');
  await sign();
  await press('Next');
  await screen.findByText('Not saved yet');

  screen.unmount();
  await openClosing(42);
  expect(screen.queryByText('Not saved yet')).toBeNull();
  // Clears the same slot under work order 42, which must not touch the unsaved signature that
  // belongs to 41.
  await press('Clear Technician Signature');

  screen.unmount();
  await openClosing(41);
  // The signature is back with its drawn flag set, but still without an id until the retry
  // succeeds.
  expect(getState()).toMatchObject({ BDMTechSign: [{ AdminImageIDPK: null }], BDMTechSignDrag: 'ok' });
  tenant.faults.clear();
  await press('Save Technician Signature again');
  await waitFor(() => expect(getState().BDMTechSign[0]?.AdminImageIDPK).toBeTruthy());
  expect(stored()).toMatchObject([{ owner: '9001' }]);
});

test('Next sends an unsaved inspection signature again', async () => {
  screen.unmount();
  // Key 310 would give record id 9270, so the owner '310' checked at the end can only come from
  // the selected row.
  await openClosing(310, { value: '12', param: 'Tech', ImgCode: '38', ModFormID: 1020 });
  act(() => cdispatch({ type: 'SelectedIMLSComplaint', payload: [{ DSMCreationAssetIDPK: 310 }] }));
  tenant.faults.set('FP10S1/', 'silent');
  await sign();
  await press('Next');
  await screen.findByText('Not saved yet');
  tenant.faults.clear();
  // The failed save is still in the queue, so this tap repeats it instead of asking the pad for a
  // new picture.
  await press('Next');
  await waitFor(() => expect(getState().InspectionLSTechSign).toHaveLength(1));
  expect(stored()).toMatchObject([{ owner: '310' }]);
});

test('a list without the signature empties a stored one, but keeps a drawn or unsaved one', async () => {
  // Acts as a media list that arrives without a signature for slot '1'. It is applied at three
  // stages: drawn only, save failed, and stored.
  const listWithout = () => act(() => showListedSignature('1', undefined));
  await sign();
  listWithout();
  expect(getState().BDMTechSignDrag).toBe('ok');

  tenant.faults.set('FP10S1/', 'silent');
  await press('Next');
  await untilIdle();
  listWithout();
  expect(getState().BDMTechSign).toHaveLength(1);

  tenant.faults.clear();
  await act(async () => currentWork()?.pending.repeat());
  // Now the signature had been stored, so its absence from the list means that it is gone, and the
  // slot is emptied.
  listWithout();
  expect(getState().BDMTechSign).toEqual([]);
  expect(getState().BDMTechSignDrag).not.toBe('ok');
});

test("Clear of the occupant's signature resets the technician's flag; Remove does not", async () => {
  await sign();
  // Both calls name slot '2', while the flag that is checked belongs to slot '1'.
  await act(() => DeleteSignature('2'));
  expect(getState().BDMTechSignDrag).toBe('ok');
  act(() => ResetSign('2'));
  expect(getState().BDMTechSignDrag).toBe('');
});
