import { post } from '@/shell/service';
import { readAnswer } from '@/shell/service/answers';

import { seekThenSave } from './seekThenSave';

jest.mock('@/shell/service', () => ({ ...jest.requireActual('@/shell/service'), post: jest.fn() }));

/** A status code; "none" is no answer, null an answer without a status. */
type Reply = number | string | null;

async function attempt(replies: readonly Reply[], recordId = 9001) {
  jest.mocked(post).mockReset();
  for (const code of replies) jest.mocked(post).mockResolvedValueOnce(readAnswer(code === 'none' ? undefined : [{ status: { code } }]));
  const { outcome } = await seekThenSave({ form: 701, record: () => ({ p1: recordId }) });
  expect(post).toHaveBeenCalledTimes(replies.length);
  return outcome;
}

test.each<[Reply[], string]>([
  [['200', 200], 'saved'],
  [['200', 400], 'refused'],
  [['200', 'none'], 'none'],
  [['409'], 'alreadyUploaded'],
  [[200], 'alreadyUploaded'],
  [['none'], 'none'],
  [[null], 'none'],
  [[401], 'refused'],
])('seek and save answered with %j: %s', async (replies, outcome) => expect(await attempt(replies)).toBe(outcome));

test.each<[string, Reply[], number, string]>([
  ['is found stored by a refused seek', ['409'], 9001, 'saved'],
  ['is repeated when the seek passes', ['200', '200'], 9001, 'saved'],
  ['is not taken as stored after a server error', [500], 9001, 'refused'],
  ['says nothing about another record', ['409'], 9002, 'alreadyUploaded'],
])('an unanswered save %s', async (_, replies, recordId, outcome) => {
  await attempt(['200', 'none']);
  expect(await attempt(replies, recordId)).toBe(outcome);
});
