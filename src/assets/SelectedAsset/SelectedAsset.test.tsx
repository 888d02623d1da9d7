/*
 * Runs the screen of a scanned asset against a sample tenant whose faults can be set for each
 * request. The feedback tests cover a refusal, a lost response and typing during a save; the
 * others cover pictures that fail to load and a code without an asset. Each test goes through
 * `openAsset`, which signs in and opens the screen as after a scan.
 */
import { assetFeedback } from '@tenant/modules/assets/feedback';
import { untilIdle } from '@test/badConnection';
import { openPhone, page, press, signIn, useTenant } from '@test/phone';
import { act, fireEvent, screen } from '@testing-library/react-native';

import { goBack, openRoute } from '@/shell/navigation';
import { cdispatch, getState } from '@/shell/store';

import { SelectedAsset } from '.';

const tenant = useTenant();

const routes = [
  { name: 'home', getComponent: page('Home') },
  { name: 'SelectedAsset', getComponent: () => SelectedAsset },
] as const;

/**
 * The code must be in the store before the route opens, because the screen starts its load when it
 * mounts.
 */
async function openAsset(code: string) {
  await signIn(tenant, 'ravi');
  await openPhone([{ name: 'home' }], routes);
  act(() => cdispatch({ type: 'Scanresult', payload: code }));
  act(() => openRoute('SelectedAsset'));
}

test('refused feedback keeps its text, and is saved once on retry', async () => {
  await openAsset('7781300102');
  await press('Submit Asset Feedback');
  const field = screen.getByLabelText('Enter Asset Condition Details');
  fireEvent.changeText(field, 'Door seal: torn (left) 2');
  fireEvent.press(screen.getByRole('switch', { name: 'Condition Feedback' }));

  // The fault stays until it is cleared below, so the first submit is refused and the second gets
  // through.
  tenant.faults.set('FP1833S1/', { refuse: 'The register is closed for today' });
  await press('Submit');
  expect(await screen.findByText('The register is closed for today')).toBeVisible();
  await press('OK');
  tenant.faults.clear();
  // The text survived the refusal. The colon and the brackets were already dropped while typing.
  expect(field).toHaveDisplayValue('Door seal torn left 2');

  const submit = await screen.findByRole('button', { name: 'Submit' });
  // Both presses fall into one `act`, before a new render can disable the button.
  act(() => [1, 2].forEach(() => fireEvent.press(submit)));
  expect(await screen.findByText('Asset Details Submitted Successfully')).toBeVisible();
  const reports = assetFeedback(tenant.organisation());
  // The array must match in length, so a second report would fail here; the report's other fields
  // are left open.
  expect(reports).toEqual([expect.objectContaining({ p3: 'Door seal torn left 2', p4: 0, p12: 1, p13: 602 })]);
});

test('feedback without a response warns that it may have been saved, and keeps its text', async () => {
  await openAsset('7781300102');
  await press('Submit Asset Feedback');
  fireEvent.changeText(screen.getByLabelText('Enter Details of Impact'), 'Oil on the floor');
  // Unlike a refusal, this leaves open whether the report was stored, so the warning must differ.
  tenant.faults.set('FP1833S1/', 'answerDropped');
  await press('Submit');
  expect(await screen.findByText(/feedback may have been saved/)).toBeVisible();
  await press('OK');
  expect(screen.getByLabelText('Enter Details of Impact')).toHaveDisplayValue('Oil on the floor');
});

test('nothing can be entered that the running save would leave out', async () => {
  await openAsset('7781300102');
  await press('Submit Asset Feedback');
  // Holds the answer back until `answer()` is called, so the save is still running during the
  // typing and the press below.
  const answer = tenant.hold('FP1833S1/');
  await press('Submit');
  fireEvent.changeText(screen.getByLabelText('Enter Details of Impact'), 'Oil on the floor');
  fireEvent.press(screen.getByRole('switch', { name: 'Condition Feedback' }));
  // Both inputs ignored the events, so the form shows exactly what the running request carries.
  expect(screen.getByLabelText('Enter Details of Impact')).toHaveDisplayValue('');
  expect(screen.getByRole('switch', { name: 'Condition Feedback' })).not.toBeChecked();
  answer();
  expect(await screen.findByText('Asset Details Submitted Successfully')).toBeVisible();
});

test('pictures that could not be loaded are not taken for none', async () => {
  // Set before the screen opens, since the pictures are requested as part of its first load.
  tenant.faults.set('ASSETIMAGE', 'silent');
  await openAsset('NBP-CHWP-002');
  await screen.findByRole('button', { name: 'Try again' });
  tenant.faults.clear();
  await press('Try again');
  expect(await screen.findByRole('button', { name: 'Asset Images 2' })).toBeVisible();
});

test('an unknown code shows nothing of the previous asset and requests no pictures', async () => {
  await openAsset('7781300102');
  await screen.findByText('Asset Primary Details');
  // Requests of the first visit that are still running would otherwise end up in the list emptied
  // below.
  await untilIdle();
  act(goBack);
  tenant.requests.length = 0;

  act(() => cdispatch({ type: 'Scanresult', payload: 'no such code' }));
  act(() => openRoute('SelectedAsset'));
  expect(await screen.findByText(/^Data Not Available/)).toBeVisible();
  expect(screen.getByLabelText('No data')).toBeVisible();
  // The store is checked as well, because an asset left there could show up again on the screen or
  // in the feedback form.
  expect([getState().AssetDetailsSingleData, getState().AssetDetailsValue]).toEqual([[], []]);
  // One request in all: without an asset neither pictures nor work orders are asked for.
  expect(tenant.requests.map(({ name }) => name)).toEqual(['ASSETDETAILS']);
});
