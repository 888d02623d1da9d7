import { auditConfigs, creationSettings } from '@tenant/modules/auditing/creation';
import { audits } from '@tenant/modules/auditing/data';
import { dismissMessages, refusal, testOnEveryConnection, untilIdle } from '@test/badConnection';
import { openPhone, press, signIn, useTenant } from '@test/phone';
import {
  addCheckPoint,
  beginAudit,
  enterAuditDetails,
  finishCreation,
  isAuditCreated,
  openAuditing,
  openOwnAudit,
  sampleAudit,
  search,
  submitAudit,
  takeAudit,
  tap,
} from '@test/roads/auditCreation';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';

import { pressBackKey } from '@/shell/dialogs/backKey';
import { isCurrentRoute } from '@/shell/navigation';
import { getState } from '@/shell/store';

const tenant = useTenant();
const createdAudits = () => audits(tenant.organisation()).filter(({ frequency }) => frequency === 'Once');
const createdConfigs = () => auditConfigs(tenant.organisation()).filter(({ name }) => name === sampleAudit.Name);
const shownCheckPoints = () => getState().displayCheckPoints.map(({ RMCheckPointName }) => RMCheckPointName);

const defaults = [
  'Escape routes are free of obstacles',
  'Exit signs are lit and point the right way',
  'Fire doors close and latch by themselves',
  'Emergency lights work on battery',
];
const firstAid = 'First aid kit is complete';

/** Presses a button whose answer is held back. */
async function pressAndHold(name: string, kind: string) {
  const sent = tenant.asked(kind).length;
  const release = tenant.hold(kind);
  await press(name);
  await waitFor(() => expect(tenant.asked(kind)).toHaveLength(sent + 1));
  return async () => {
    release();
    await untilIdle();
  };
}

jest.setTimeout(120_000);

beforeEach(async () => {
  await signIn(tenant, 'tomasz');
  await openPhone([{ name: 'home' }]);
  await openAuditing();
});

testOnEveryConnection('creates one audit, which the auditor finds and takes on', tenant, async (connection) => {
  expect(screen.getByRole('button', { name: 'Assigned to me: 15' })).toBeVisible();
  await beginAudit();
  await addCheckPoint(firstAid);
  await submitAudit();
  await finishCreation({ assignToMe: false });

  const [audit, ...others] = createdAudits();
  expect(others).toEqual([]);
  expect(audit).toMatchObject({ employeeId: null, priority: 'High', place: { BuildingCode: 'NBP-A', FloorName: 'Level 3', SpotID: null } });
  expect(audit?.lines.map(({ name }) => name)).toEqual([...defaults, firstAid]);
  // Nothing tells whether an unanswered configuration, facility or check-point save was stored, so the user repeats them.
  expect(createdConfigs().map(({ facilities, checkpointIds }) => [facilities.length, checkpointIds.length])).toEqual(
    connection === 'answer dropped'
      ? [
          [0, 0],
          [2, 10],
        ]
      : [[1, 5]],
  );

  await openAuditing();
  await takeAudit(audit!.number);
  expect(audit?.employeeId).toBe(1017);
  await openAuditing();
  expect(screen.getByRole('button', { name: 'Assigned to me: 16' })).toBeVisible();
  await openOwnAudit(audit!.number);
  expect(screen.getByRole('button', { name: 'Start & Scan' })).toBeVisible();
});

test.each([
  ['silent', ['Send again']],
  ['answerDropped', ['Skip']],
  // The generation is refused without a place, so the question comes again.
  ['silent', ['Skip', 'Send again']],
] as const)('a duplicate is no proof that the place was stored (its save: %s, the user chooses %j)', async (fault, choices) => {
  creationSettings(tenant.organisation()).duplicateIgnoresPlace = true;
  await beginAudit();
  tenant.faults.set('FP899S1', fault);
  await tap('button', 'Create Audit');
  tenant.faults.clear();
  for (const choice of choices) {
    await dismissMessages();
    await tap('button', 'Create Audit');
    await tap('button', choice);
  }
  expect([isAuditCreated(), createdConfigs().map(({ facilities }) => facilities.length)]).toEqual([true, [1]]);
});

test('an audit whose place is refused for good is created without it if the user skips it', async () => {
  await beginAudit();
  tenant.faults.set('FP899S1', { refuse: 'Place locked' });
  await tap('button', 'Create Audit');
  expect(await dismissMessages()).toEqual(['Place locked']);
  expect(tenant.asked('FP898S19/')).toEqual([]);
  await tap('button', 'Create Audit');
  await tap('button', 'Skip');
  // This service refuses to generate an audit without a place, so the question comes again.
  expect(await dismissMessages()).toEqual(['The audit has no facility or no check points']);
  tenant.faults.clear();
  await tap('button', 'Create Audit');
  await tap('button', 'Send again');
  expect([isAuditCreated(), createdConfigs().map(({ facilities }) => facilities.length)]).toEqual([true, [1]]);
});

test('an audit that was generated without its place is found after a lost answer, also once the place is stored', async () => {
  creationSettings(tenant.organisation()).needsPlace = false;
  await beginAudit();
  tenant.faults.set('FP899S1', { refuse: 'Place locked' });
  tenant.faults.set('TAVROGENERATIONFA', 'answerDropped');
  tenant.faults.set('NOTASSIGNEDCUURENT', { refuse: refusal });
  await tap('button', 'Create Audit');
  await dismissMessages();
  await tap('button', 'Create Audit');
  await tap('button', 'Skip');
  await dismissMessages();
  await tap('button', 'Create Audit');
  expect(await dismissMessages()).toEqual([refusal]);
  tenant.faults.clear();
  await tap('button', 'Create Audit');
  await tap('button', 'Send again');
  await tap('button', 'Use this one');
  expect([isAuditCreated(), createdAudits().length]).toEqual([true, 1]);
});

test("a pick list offers all rows in the service's order after a search, also while they can't be loaded", async () => {
  await press('Create New Audit');
  await enterAuditDetails({ Priority: 'Low' });
  tenant.faults.set('FP899S3', 'silent');
  await tap('button', /^Priority/);
  expect(screen.getAllByRole('option').map(({ props }) => props.accessibilityLabel)).toEqual([
    'Emergency - Life Safety',
    'High',
    'Medium',
    'Low',
  ]);
});

test('a taken combination is refused, a free one is created and assigned, and the next creation starts empty', async () => {
  await press('Create New Audit');
  await enterAuditDetails({ ...sampleAudit, Name: 'Monthly Escape Routes', Spot: 'Staircase A' });
  await tap('button', 'Next');
  expect(await dismissMessages()).toEqual(['Cannot create Audit !! These Selected Data Combinations already Exists']);

  await enterAuditDetails({ Name: sampleAudit.Name });
  await tap('button', 'Next');
  await submitAudit();
  tenant.faults.set('AUTOSTAFFASSIGNMENTFA', { refuse: refusal });
  await tap('button', 'Yes');
  expect([await dismissMessages(), isAuditCreated()]).toEqual([[refusal], true]);
  tenant.faults.clear();
  await finishCreation({ assignToMe: true });
  expect(createdAudits()).toMatchObject([{ employeeId: 1017, place: { SpotName: 'Staircase A' } }]);

  await openAuditing();
  await press('Create New Audit');
  await tap('button', 'Next');
  expect(await dismissMessages()).toEqual(['Priority Field Should not be Empty']);
});

test('the back key closes a sheet first, then goes back one page, and does nothing in the success dialog', async () => {
  const back = () => act(async () => void pressBackKey());
  await beginAudit();
  await tap('button', 'Add check points');
  await tap('checkbox', 'Extinguishers are in place and in date');
  await back();
  expect([isCurrentRoute('CreateAuditModule2'), shownCheckPoints()]).toEqual([true, defaults]);
  await back();
  expect(isCurrentRoute('CreateAuditModule1')).toBe(true);
  await tap('button', 'Next');
  await submitAudit();
  await back();
  expect([isCurrentRoute('CreateAuditModule2'), isAuditCreated()]).toEqual([true, true]);
});

test('a duplicate check does not count for choices that were changed while it ran', async () => {
  await press('Create New Audit');
  await enterAuditDetails();
  const answer = await pressAndHold('Next', 'FACONFIGALREADYCHECK');
  await press(`Name *: ${sampleAudit.Name}`);
  fireEvent.changeText(screen.getByLabelText('Enter the Name'), 'Monthly Escape Routes');
  await answer();
  expect(isCurrentRoute('CreateAuditModule1')).toBe(true);
});

test('late default check points are merged with the added ones, and shown ones are not offered again', async () => {
  await press('Create New Audit');
  await enterAuditDetails();
  const answer = await pressAndHold('Next', 'TAVROFASTORECHECKPONITSDETAILS');
  await press('Add check points');
  fireEvent.press(await screen.findByRole('checkbox', { name: defaults[1] }));
  fireEvent.press(screen.getByRole('checkbox', { name: 'Extinguishers are in place and in date' }));
  await press('Add');
  expect(screen.getByLabelText('Create Audit: please wait')).toBeVisible();
  await answer();
  expect(shownCheckPoints()).toEqual([...defaults, 'Extinguishers are in place and in date']);

  await tap('button', 'Add check points');
  await search('light');
  expect(screen.getAllByRole('checkbox').map(({ props }) => props.accessibilityLabel)).toEqual(['Lighting is sufficient for the work']);
});

test('without the default check points, an audit is created from the added ones', async () => {
  tenant.faults.set('TAVROFASTORECHECKPONITSDETAILS', { refuse: refusal });
  await beginAudit();
  await tap('button', 'Create Audit');
  expect(await dismissMessages()).toEqual(['Please select atleast 1 check points']);
  await addCheckPoint(firstAid);
  await submitAudit();
  expect(createdAudits().map(({ lines }) => lines.map(({ name }) => name))).toEqual([[firstAid]]);
});

test('a configuration whose save got no answer does not count as its own duplicate after going back', async () => {
  creationSettings(tenant.organisation()).duplicateIgnoresPlace = true;
  await beginAudit();
  tenant.faults.set('FP900S1', 'answerDropped');
  await tap('button', 'Create Audit');
  tenant.faults.clear();
  await dismissMessages();
  await press('Back');
  await tap('button', 'Next');
  await submitAudit();
  expect(createdAudits()).toHaveLength(1);
});

test('a creation that failed halfway is continued after going back, with the check points added since', async () => {
  await beginAudit();
  await addCheckPoint(firstAid);
  tenant.faults.set('TAVROGENERATIONFA', { refuse: refusal });
  await tap('button', 'Create Audit');
  expect(await dismissMessages()).toEqual([refusal]);
  tenant.faults.clear();

  await press('Back');
  await tap('button', 'Next');
  expect(shownCheckPoints()).toEqual([...defaults, firstAid]);
  await addCheckPoint('Work permits are on display');
  await submitAudit();
  expect(createdConfigs().map(({ facilities, checkpointIds }) => [facilities.length, checkpointIds.length])).toEqual([[1, 6]]);
  expect(createdAudits()).toHaveLength(1);
});

test.each([
  { reopened: false, messages: [`Audit "${sampleAudit.Name}" created`] },
  { reopened: true, messages: [] },
])('the result of a creation is reported after the page was left (reopened: $reopened)', async ({ reopened, messages }) => {
  await beginAudit();
  const answer = await pressAndHold('Create Audit', 'FP899S1');
  await press('Back');
  if (reopened) {
    await press('Next');
    expect(await screen.findByLabelText('Create Audit: please wait')).toBeVisible();
  }
  expect(tenant.asked('TAVROGENERATIONFA')).toEqual([]);
  await answer();
  expect([await dismissMessages(), isAuditCreated()]).toEqual([messages, reopened]);
  expect(createdAudits()).toHaveLength(1);
});
