import { log } from '@/platform/log';
import { deleteSecret, readSecret, saveSecret } from '@/platform/secret';
import { readStored } from '@/platform/storage';
import { isInconclusive, tenantAddress, type Answer } from '@/shell/service';
import { readAnswer } from '@/shell/service/answers';
import { fromBase64 } from '@/shell/service/base64';
import { sendAcrossLogout, timeLimits, tokenHeaders } from '@/shell/service/client';
import { isTokenUnknown, serviceToken } from '@/shell/service/token';

type EndSessionRequest = { address: string; headers: Record<string, string>; body: unknown };

const kept = 'SessionEnd';
const timeLimit = 20_000;

/** A corrupt id is sent unchanged: the service refuses it, and the user can still log out. */
function decoded(session: string): string {
  try {
    return fromBase64(session);
  } catch {
    return session;
  }
}

const endSessionAddress = () => tenantAddress('CommonCustomUpdate/');

/** Builds the request that ends the current session. It is self-contained, so it can be sent after logout. */
export async function endSessionRequest(): Promise<EndSessionRequest> {
  const token = await serviceToken();
  const headers = await tokenHeaders(token && JSON.stringify(token.TokenIDPK), token?.TokenName);
  return { address: await endSessionAddress(), headers, body: { data: { SessionID: decoded(headers['x-sessionid']) } } };
}

export const endSession = async ({ address, headers, body }: EndSessionRequest): Promise<Answer<unknown>> =>
  readAnswer(await sendAcrossLogout(address, { headers, body, limit: timeLimit }));

/** Whether the session may still be open. One that the service refuses to end has ended already. */
export const isUnhandled = (answer: Answer<unknown>): boolean => isInconclusive(answer) && !isTokenUnknown(answer);

let trying: ReturnType<typeof setTimeout> | undefined;

function tryLater(): void {
  clearTimeout(trying);
  trying = setTimeout(() => void sendQueuedSessionEnd(), timeLimits.retry);
}

/** Queues the end of the session after an unanswered logout. */
export async function endSessionLater(ending: EndSessionRequest): Promise<void> {
  await saveSecret(kept, JSON.stringify(ending)).catch((failure) => log('Session end not kept', failure));
  tryLater();
}

/** Sends a queued end of session, and retries until the service responds. */
export async function sendQueuedSessionEnd(): Promise<void> {
  const text = await readSecret(kept);
  if (text === null) return;
  const ending = JSON.parse(text) as EndSessionRequest;
  // The service may have given the next sign-in the same session.
  const isInUse = ending.headers['x-sessionid'] === (await readStored('SessionID')) && ending.address === (await endSessionAddress());
  if (!isInUse && isUnhandled(await endSession(ending))) tryLater();
  else await deleteSecret(kept);
}
