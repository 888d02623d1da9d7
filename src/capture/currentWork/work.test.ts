import { cdispatch, getState } from '@/shell/store';
import { resetUserState } from '@/shell/store/logout';

import { openWork } from './work';

const recordShown = () => getState().WORKINPROCESSIDPK;

test('a resumed work order is claimed until the service knows, and keeps its own record', async () => {
  const claim = jest.fn().mockResolvedValue(1).mockRejectedValueOnce(new Error('No connection'));
  const work = openWork({ module: 'analysis', key: 41, recordId: 9001, claim });
  expect(recordShown()).toBe(9001);
  for (const claims of [1, 2, 2]) {
    expect(claim).toHaveBeenCalledTimes(claims);
    // The answer of the claim before
    await new Promise(setImmediate);
    expect(await work.recordId()).toBe(9001);
  }
});

test('a work order that is started again while it is in hand gets its record id back; another one empties what was captured', async () => {
  const opening = { module: 'execution', key: 41, claim: async () => 9002 };
  const work = openWork(opening);
  await work.recordId();
  cdispatch({ type: 'InspectionOSStartValue', payload: '12.5' });
  cdispatch({ type: 'WORKINPROCESSIDPK', payload: '' });
  expect(openWork({ ...opening, key: '41' })).toBe(work);
  await work.recordId();
  expect([recordShown(), getState().InspectionOSStartValue]).toEqual([9002, '12.5']);

  openWork({ ...opening, key: 42, claim: () => new Promise(() => {}) });
  expect([recordShown(), getState().InspectionOSStartValue]).toEqual(['', '']);
});

test('after a logout nothing of the work in hand is left for the next user', async () => {
  const claim = jest.fn().mockResolvedValue(9003);
  const opening = { module: 'analysis', key: 43, claim };
  await openWork(opening).pending.save('line', () => Promise.reject(new Error('No connection')));
  resetUserState();
  const work = openWork(opening);
  expect(claim).toHaveBeenCalledTimes(2);
  expect(await work.pending.repeat()).toBeUndefined();
});
