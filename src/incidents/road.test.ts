/*
 * Drives the registration of an incident through the rendered screens, then compares what the
 * tenant holds with what was entered. The path is description, photos, signature and Register,
 * starting signed in on the incident list. Faults are set on the tenant by request name, so a test
 * can break one request, press Register, clear the fault and press Register again. The
 * expectations centre on that repeat: it has to continue the same registration, leaving one
 * incident and one copy of each picture, while entries of other work stay out of it.
 */
import { incidentsOf } from '@tenant/modules/incidents/registry';
import { mediaOf } from '@tenant/modules/media';
import { dismissMessages, refusal, testOnEveryConnection, untilIdle } from '@test/badConnection';
import { openPhone, press, signIn, useTenant } from '@test/phone';
import { addIncidentPhoto, describeIncident, registerIncident } from '@test/roads/incidents';
import { pickPhoto } from '@test/roads/media';
import { sign } from '@test/roads/sign';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { openWork } from '@/capture/currentWork/work';
import { keepSignature } from '@/capture/signature/signature';
import { pressBackKey } from '@/shell/dialogs/backKey';
import { isCurrentRoute } from '@/shell/navigation';
import { cdispatch, getState } from '@/shell/store';

const tenant = useTenant();
/**
 * Rows whose CreatedUserID_int is empty or 0 are left out, so the counts below cover just the
 * incidents that carry a user id.
 */
const newIncidents = () => incidentsOf(tenant.organisation()).filter(({ record }) => record.CreatedUserID_int);
const pictures = () => mediaOf(tenant.organisation());
/**
 * Runs inside act so that the state changes caused by the key have settled before the next line
 * looks at the screen.
 */
const backKey = () => act(async () => void pressBackKey());

/**
 * Returns the messages that were on view once the phone was idle. It does not itself expect a
 * failure; the caller compares the texts where they matter.
 */
async function failToRegister() {
  await press('Register');
  await untilIdle();
  return dismissMessages();
}

beforeEach(async () => {
  await signIn(tenant);
  await openPhone([{ name: 'IncidentListItem' }]);
});

testOnEveryConnection('an incident is registered once, with two photos and a signature', tenant, async () => {
  await describeIncident('Pipe burst, floor flooded');
  await addIncidentPhoto('a.jpeg');
  await addIncidentPhoto('b.jpeg');
  // Another module's upload ends in the background and reloads the list below.
  act(() => cdispatch({ type: 'CCMComplaintReload', payload: 'uploaded' }));
  // The reload above arrives while the photos are captured but not yet sent, so the three pictures
  // expected below also show that they survive it.
  await sign();
  await registerIncident();

  const [incident, ...others] = newIncidents();
  expect([incident?.record.IncidentName_varchar, others]).toEqual(['Pipe burst floor flooded', []]);
  // Pictures are tied to their incident by its id as text and share its date, so both values are
  // read from the stored record.
  const common = { owner: String(incident?.id), form: 828, createdAt: incident?.record.IncidentDate_datetime };
  // Matching against an array also fixes its length and order: a photo sent twice would fail here.
  expect(pictures()).toMatchObject([
    { ...common, code: '25', name: 'After_a.jpeg' },
    { ...common, code: '25', name: 'After_b.jpeg' },
    { ...common, code: '26', kind: 'sign' },
  ]);
  // With id 7 the pattern accepts ": INC/12/007": any digits in the middle, then 00 and the id.
  expect(screen.getByText(new RegExp(`^: INC/\\d+/00${incident?.id}$`))).toBeVisible();
  expect(getState()).toMatchObject({ Incidentimages: [], PPMTechSign: [], PPMTechSignDrag: '' });
});

test('the next incident needs its own signature, and a duplicate is refused', async () => {
  await describeIncident('Pipe burst');
  await sign();
  // Success uses up the signature, so the second round is stopped first by the empty signature
  // and, once signed, by the duplicate. The final counts of 1 and 1 belong to the first incident
  // alone.
  await registerIncident();
  await describeIncident('Pipe burst');
  expect(await failToRegister()).toEqual(['Signature should not be empty']);
  await sign();
  expect(await failToRegister()).toEqual(['This incident is already registered']);
  expect([newIncidents().length, pictures().length]).toEqual([1, 1]);
});

test.each([
  [{ refuse: refusal }, refusal],
  [{ errorPage: 413 }, 'The server answered with error 413.'],
])('an incident whose photos were refused (%j) is locked, warns before leaving and continues with the photos', async (fault, message) => {
  await describeIncident('Pipe burst');
  await addIncidentPhoto('a.jpeg');
  await sign();
  // Only the picture request fails, so the incident itself is already stored when Register stops.
  // That is why its description is disabled further down.
  tenant.faults.set('AdminImageRegistry_Save/', fault);
  expect(await failToRegister()).toEqual([message]);
  // A refusal is a definite answer that the photo was not stored, so it may still be removed. The
  // tests with a dropped answer expect the opposite.
  expect(screen.getByRole('button', { name: /^Remove Incident Images/ })).toBeVisible();
  await press('Back');
  expect(screen.getByLabelText('Incident *')).toBeDisabled();
  await backKey();
  await press('Stay');
  await press('Next');
  tenant.faults.clear();
  await registerIncident();
  // One lookup and one incident show that the second Register went straight on to the pictures;
  // the 2 are the photo and the signature.
  expect([tenant.asked('IncidentRegistry_Seek/').length, newIncidents().length, pictures().length]).toEqual([1, 1, 2]);
});

test('a sixth photo is refused, and photos that may have been stored can no longer be changed', async () => {
  await describeIncident('Pipe burst');
  for (const position of [1, 2, 3, 4, 5]) await addIncidentPhoto(`${position}.jpeg`);
  await pickPhoto('Take Picture', '6.jpeg', '6', 'Select Photo');
  expect(await dismissMessages()).toEqual(['maximum 5 images allowed']);
  await sign();
  // With the answer dropped, the phone cannot tell whether a picture was stored. Removing it now
  // could leave the server with a photo that the user believes is gone.
  tenant.faults.set('AdminImageRegistry_Save/', 'answerDropped');
  await failToRegister();
  expect(screen.queryAllByRole('button', { name: /^Remove Incident Images/ })).toEqual([]);
  tenant.faults.clear();
  await registerIncident();
  expect(pictures().map(({ code }) => code)).toEqual(['25', '25', '25', '25', '25', '26']);
}, 60_000);

test('a signature that may have been stored can no longer be changed, and is stored once', async () => {
  await describeIncident('Pipe burst');
  await sign();
  tenant.faults.set('AdminImageRegistry_Save/', 'answerDropped');
  await failToRegister();
  expect(screen.queryByRole('button', { name: /^(Clear|Remove) Technician Signature/ })).toBeNull();
  tenant.faults.clear();
  await registerIncident();
  expect(pictures()).toHaveLength(1);
});

test('a failed lookup after an unanswered save is not reported as a duplicate', async () => {
  await describeIncident('Pipe burst');
  await sign();
  tenant.faults.set('IncidentRegistry_Save/', 'answerDropped');
  await failToRegister();
  // The first save may have succeeded, so the next Register has to look the incident up. When that
  // lookup gets no answer either, the outcome is unknown, and the message must say so instead of
  // claiming a duplicate.
  tenant.faults.set('IncidentRegistry_Select/', 'silent');
  expect(await failToRegister()).toEqual(['No response from the server. Please try again !']);
});

test("a preventive work order's unsaved signature does not sign an incident", async () => {
  tenant.faults.set('FP10S1/', 'silent');
  // The work is opened before the signature is kept, so the signature belongs to the preventive
  // work order and the incident still counts as unsigned.
  act(() => {
    openWork({ module: 'preventive', key: 1, recordId: 2 });
    keepSignature({ value: '3', param: 'Tech', ImgCode: '11', ModFormID: 784 }, btoa('preventive'));
  });
  await describeIncident('Pipe burst');
  expect(await failToRegister()).toEqual(['Signature should not be empty']);
});

test('a registration that fails after the user has left can be sent again, without touching the next incident', async () => {
  await describeIncident('Pipe burst');
  await addIncidentPhoto('first.jpeg');
  await sign();
  const release = tenant.hold('IncidentRegistry_Save/');
  const register = screen.getByRole('button', { name: 'Register' });
  // Both presses happen within one act, before the screen can show that it is busy. A single save
  // request must still come out of them.
  await act(async () => [fireEvent.press(register), fireEvent.press(register)]);
  await waitFor(() => expect(tenant.asked('IncidentRegistry_Save/')).toHaveLength(1));
  await backKey();
  await backKey();
  await press('Next');
  // Set while the incident's save is still held back: after the release the incident gets stored
  // and its pictures fail, by which time the user is already on the next incident.
  tenant.faults.set('AdminImageRegistry_Save/', 'silent');
  release();
  await screen.findByText('The incident is saved, but not all its pictures');
  tenant.faults.clear();
  await press('Send again');
  await waitFor(() => expect(pictures()).toHaveLength(2), { timeout: 20_000 });
  await untilIdle();

  expect(await dismissMessages()).toEqual(['This Incident registered successfully']);
  // The late success must not move the user or leave the first incident's photos in the new one,
  // whose description also has to stay editable.
  expect([newIncidents().length, isCurrentRoute('Incidentdetails'), getState().Incidentimages]).toEqual([1, true, []]);
  expect(screen.getByLabelText('Incident *')).toBeEnabled();
});

test('searches go to the service, and a place list is empty until its parent is chosen', async () => {
  await screen.findAllByText('Injury');
  fireEvent.changeText(screen.getByRole('searchbox'), 'smoke');
  await untilIdle();
  expect([screen.queryAllByText('Injury').length, screen.getAllByText('Fire or Smoke').length]).toEqual([0, 3]);

  await press('Next');
  await press('Select Location *');
  await untilIdle();
  expect(screen.queryAllByRole('option')).toEqual([]);
  await press('Close');
  await press('Select Contract *');
  await untilIdle();
  // The club is missing from the options shown at first and appears after typing, so the search
  // has to reach beyond the rows already loaded.
  expect(screen.queryByRole('option', { name: 'Westgate Sports Club' })).toBeNull();
  fireEvent.changeText(screen.getByRole('searchbox', { name: 'Search...' }), 'westgate');
  expect(await screen.findByRole('option', { name: 'Westgate Sports Club' })).toBeVisible();
});
