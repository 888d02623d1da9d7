/*
 * Checks the outcome of a seek and save for given service replies, and how an upload goes on after
 * a save that got no answer. Only `post` is mocked, so the real `readAnswer` still classifies each
 * reply. Both tables run through `attempt`, which queues the replies in the order of the requests.
 */
import { openWork } from '@/capture/currentWork/work';
import { post } from '@/shell/service';
import { ErrorPage, readAnswer } from '@/shell/service/answers';
import { getState } from '@/shell/store';

import type { StepResult } from '../upload/runSteps';
import { seekThenSave, type StageRecord } from './seekThenSave';
import { uploadRecord } from './uploadRecord';

jest.mock('@/shell/service', () => ({ ...jest.requireActual('@/shell/service'), post: jest.fn() }));

/** A status code; "none" is no answer, null an answer without a status. */
type Reply = number | string | null | ErrorPage;

const answerOf = (reply: Reply) =>
  readAnswer(reply === 'none' ? undefined : reply instanceof ErrorPage ? reply : [{ status: { code: reply } }]);

/**
 * The number of replies is also the expected number of requests, so a single reply proves that no
 * save followed the seek. `uploadRecord` returns undefined for a record found stored, which counts
 * as "accepted" here.
 */
async function attempt(replies: readonly Reply[], send: (record: StageRecord) => Promise<StepResult | undefined> = seekThenSave) {
  jest.mocked(post).mockReset();
  for (const reply of replies) jest.mocked(post).mockResolvedValueOnce(answerOf(reply));
  const result = await send({ form: 701, build: () => ({ p1: 9001 }) });
  expect(post).toHaveBeenCalledTimes(replies.length);
  return result?.outcome ?? 'accepted';
}

// The number 200 ends as "alreadyUploaded" because a seek passes only with the text "200", while a
// save also accepts the number.
test.each<[Reply[], string]>([
  [['200', 200], 'accepted'],
  [['200', 400], 'refused'],
  [['200', 'none'], 'none'],
  [['409'], 'alreadyUploaded'],
  [[200], 'alreadyUploaded'],
  [['none'], 'none'],
  [[null], 'none'],
  [[401], 'refused'],
  [['500'], 'failed'],
  [[new ErrorPage(404)], 'failed'],
])('seek and save answered with %j: %s', async (replies, outcome) => expect(await attempt(replies)).toBe(outcome));

test.each<[string, Reply[], number, string]>([
  ['is found stored by a refused seek', ['409'], 41, 'accepted'],
  ['is repeated when the seek passes', ['200', '200'], 41, 'accepted'],
  ['is not taken as stored after a server error', [500], 41, 'failed'],
  ['says nothing about another work order', ['409'], 42, 'alreadyUploaded'],
])("an upload's unanswered save %s", async (_, replies, key, outcome) => {
  const upload = (of: number) => (record: StageRecord) => uploadRecord(openWork({ module: 'execution', key: of }), getState(), { record });
  // Leaves the upload of 41 unconfirmed. A 409 then means that 41 was stored, but for 42, which
  // has no such upload, it stays "alreadyUploaded".
  await attempt(['200', 'none'], upload(41));
  expect(await attempt(replies, upload(key))).toBe(outcome);
});
