/*
 * Checks that opening the work order in hand again, with its key as text, returns the same work
 * and restores its record id in the store.
 */
import { cdispatch, getState } from '../shell/store';
import { openWork } from './work';

test('a work order that is started again while it is in hand gets its record id back', async () => {
  // The claim rejects, so the id can only come from the known record.
  const opening = { module: 'analysis', key: 41, recordId: 9001, claim: () => Promise.reject(new Error('It has a record')) };
  const work = openWork(opening);
  cdispatch({ type: 'WORKINPROCESSIDPK', payload: '' });
  expect(openWork({ ...opening, key: '41' })).toBe(work);
  await work.recordId();
  expect(getState().WORKINPROCESSIDPK).toBe(9001);
});
