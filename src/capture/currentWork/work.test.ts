/*
 * Checks what becomes of a work order's claim, record id, entries and retry queue when it is left,
 * reopened, ended or dropped by a logout. An opening sends the claim, an accepted claim settles
 * the record id, and a switch to another work order swaps the entries in the store. The works and
 * the store are module state that no hook here resets, so analysis 41 passes from one test to the
 * next with what was left in it.
 */
import { cdispatch, getState } from '@/shell/store';
import { resetUserState } from '@/shell/store/logout';

import { closeWork, endWork, hasUnsentWork, openWork, perWork } from './work';

const recordShown = () => getState().WORKINPROCESSIDPK;

test('a resumed work order retries its claim until it is accepted, and keeps its own record id', async () => {
  // The first call rejects and later ones resolve with 1, which must not replace the 9001 given at
  // the opening.
  const claim = jest.fn().mockResolvedValue(1).mockRejectedValueOnce(new Error('No connection'));
  const work = openWork({ module: 'analysis', key: 41, recordId: 9001, claim });
  expect(recordShown()).toBe(9001);
  // The opening sends claim 1, which fails. The first `recordId` sends claim 2, and once that is
  // accepted the later rounds send none.
  for (const claims of [1, 2, 2]) {
    expect(claim).toHaveBeenCalledTimes(claims);
    // Lets the previous claim settle
    await new Promise(setImmediate);
    expect(await work.recordId()).toBe(9001);
  }
});

test('each work order has its own entries, until it has ended', async () => {
  const opening = { module: 'execution', key: 41, claim: async () => 9002 };
  const work = openWork(opening);
  await work.recordId();
  cdispatch({ type: 'InspectionOSStartValue', payload: '12.5' });
  cdispatch({ type: 'WORKINPROCESSIDPK', payload: '' });
  expect(openWork({ ...opening, key: '41' })).toBe(work);
  await work.recordId();
  expect([recordShown(), getState().InspectionOSStartValue]).toEqual([9002, '12.5']);

  // This claim never settles, so no id of its own can reach the store and the empty one stays
  // visible.
  const other = { ...opening, key: 42, claim: () => new Promise<never>(() => {}) };
  openWork(other);
  expect([recordShown(), getState().InspectionOSStartValue]).toEqual(['', '']);

  // Reopening brings back 12.5. Ending the work drops its saved entries but leaves the store alone
  // until the next opening.
  endWork(openWork(opening));
  expect(getState().InspectionOSStartValue).toBe('12.5');
  openWork(other);
  openWork(opening);
  expect(getState().InspectionOSStartValue).toBe('');
});

test.each([
  ['an unanswered upload', 'the same record', 9001, 'unconfirmed'],
  ['an unanswered upload', 'another record', 9002, 'working'],
  ['a colleague', 'another record', 9002, 'working'],
])('a work order left before %s and reopened with %s retries its claim', async (event, _, recordId, phase) => {
  const claim = jest.fn().mockResolvedValue(null);
  const left = openWork({ module: 'analysis', key: 41, recordId: 9001, claim });
  await left.untilClaimed();
  if (event !== 'a colleague') left.phase = { is: 'unconfirmed', sent: getState() };
  closeWork();

  claim.mockRejectedValueOnce(new Error('No connection'));
  const work = openWork({ module: 'analysis', key: 41, recordId, claim });
  // Reopening sent claim 2, which rejects, so the catch sends claim 3. Only a standby phase is
  // changed by an accepted claim, so an unconfirmed upload stays unconfirmed.
  await work.untilClaimed().catch(work.untilClaimed);
  expect([claim.mock.calls.length, work.id, work.phase.is]).toEqual([3, recordId, phase]);
});

test('a save that is queued after the work order has ended is still retried, and what it kept ends with its queue', async () => {
  const entries = perWork(() => new Set<string>());
  const opening = { module: 'analysis', key: 41, recordId: 9001 };
  const ended = openWork(opening);
  endWork(ended);
  entries(ended).add('reading');
  const send = jest.fn().mockResolvedValue({ ok: true }).mockRejectedValueOnce(new Error('No connection'));
  await ended.pending.save('photo', send);

  // The ended work is replaced by a new one, which takes over the queue and, because that is not
  // empty, the kept values too.
  const work = openWork(opening);
  expect([hasUnsentWork(), entries().size]).toEqual([true, 1]);
  endWork(work);
  await work.pending.repeat();
  expect([hasUnsentWork(), entries(openWork(opening)).size]).toEqual([false, 0]);
});

test('a refused change is undone, also after an unanswered try; while an upload waits for it, the upload asks about it', async () => {
  const { pending } = openWork({ module: 'analysis', key: 41 });
  const undo = jest.fn();
  const send = jest.fn().mockResolvedValue({ ok: false, outcome: 'refused', code: 400 });
  // `repeat` marks the queue as awaited before the answer arrives, and joins the running send.
  // Hence one send, no undo, and a refusal that stays queued.
  await Promise.all([pending.change('removed photo 1', send, undo), pending.repeat()]);
  expect([undo.mock.calls.length, pending.refused().length, send.mock.calls.length]).toEqual([0, 1, 1]);
  await pending.change('removed photo 1', send, undo);
  expect([undo.mock.calls.length, pending.isEmpty()]).toEqual([1, true]);

  send.mockResolvedValueOnce({ ok: false, outcome: 'none' });
  await pending.change('removed photo 2', send, undo);
  expect([undo.mock.calls.length, pending.isEmpty()]).toEqual([1, false]);
  await pending.again('removed photo 2');
  expect([undo.mock.calls.length, pending.isEmpty()]).toEqual([2, true]);
});

test('several saves that get server errors stop the upload once, not once each', async () => {
  const { pending } = openWork({ module: 'analysis', key: 42 });
  const send = jest.fn().mockResolvedValue({ ok: false, outcome: 'none' });
  await Promise.all(['photo 1', 'photo 2', 'photo 3'].map((name) => pending.save(name, send)));
  // Unanswered tries don't count towards a refusal. The first `repeat` gives all three saves their
  // first server error, and the second makes all three refused.
  send.mockResolvedValue({ ok: false, outcome: 'failed', code: 500 });
  expect(await pending.repeat()).toMatchObject({ code: 500 });
  expect([await pending.repeat(), pending.refused().length]).toEqual([undefined, 3]);
});

test('a logout clears the current work and its pending saves', async () => {
  const claim = jest.fn().mockResolvedValue(9003);
  const opening = { module: 'analysis', key: 43, claim };
  await openWork(opening).pending.save('line', () => Promise.reject(new Error('No connection')));
  resetUserState();
  const work = openWork(opening);
  expect(claim).toHaveBeenCalledTimes(2);
  // The old save would fail again and give an answer, so undefined shows that the queue is a new
  // one.
  expect(await work.pending.repeat()).toBeUndefined();
});

test('a work order opened without a claim keeps its pending saves and photos when the claim follows', async () => {
  const early = openWork({ module: 'preventive', key: 44 });
  const send = jest.fn().mockResolvedValue({ ok: true }).mockRejectedValueOnce(new Error('No connection'));
  await early.pending.save('site status', send);
  cdispatch({ type: 'PPMSiteStatusImageArray', payload: [{ ImgPath: '', filename: 'site.jpeg', ImgCode: '40', AdminImageIDPK: '' }] });

  // It is still the current work, so the store is not overwritten and the photo stays.
  const work = openWork({ module: 'preventive', key: 44, claim: async () => 9004 });
  expect(await work.recordId()).toBe(9004);
  expect(getState().PPMSiteStatusImageArray).toHaveLength(1);
  await work.pending.repeat();
  expect(send).toHaveBeenCalledTimes(2);
});
