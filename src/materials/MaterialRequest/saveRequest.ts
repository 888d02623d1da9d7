import { unsent } from '@/capture/currentWork/pending';
import { refusalCheck } from '@/capture/currentWork/refusalCheck';
import { readStored } from '@/platform/storage';
import { confirm, failureText } from '@/shell/dialogs';
import { isInconclusive, post } from '@/shell/service';
import { readAnswer } from '@/shell/service/answers';
import { cdispatch, getState } from '@/shell/store';
import { sameId } from '@/shell/store/compare';
import { onLogout } from '@/shell/store/logout';
import { observable } from '@/shell/store/observable';
import type { Id } from '@/shell/store/records';
import { NewReloadToken } from '@/shell/store/reloadToken';
import { resetFields } from '@/shell/store/resetFields';
import type { MaterialRequestItem } from '@/shell/store/rows/materials';
import { loadMaterialRequests } from '@/steps/materials/loadMaterialRequests';
import { runSteps, stopped, type Step, type StepResult } from '@/steps/upload/runSteps';
import { confirmResend, warnIfUnanswered } from '@/steps/upload/unansweredSave';

import { isCurrentOrder, type MaterialOrder } from '../materialModule';
import { CheckRequestApproval, FinishMaterialRequest, LinkMaterialRequest } from '../requests';
import { MaterialRequestLineRecord, MaterialRequestRecord, type Author, type Choices } from './records';

/** A request that was sent but is not finished. It outlives the screens, so that a retry neither loses nor repeats a part of it. */
type Unfinished = {
  /** Unset until the header is saved. */
  requestId?: Id;
  choices: Choices;
  items: readonly MaterialRequestItem[];
  /** The lines are stored, or may be. */
  hasSentLines: boolean;
  /** Their save got no response, or a server error. */
  areLinesUnconfirmed?: boolean;
  finishedSteps: Set<string>;
  isLinkRefused: ReturnType<typeof refusalCheck>;
};

const unfinished = observable<Readonly<Record<string, Unfinished | undefined>>>({});
/** The finished request of each work order, which its list may show late or not at all. */
const saved = new Map<string, Id>();
onLogout(() => {
  unfinished.set({});
  saved.clear();
});

/** Its name in the work order's queue. */
const queueName = 'material request';

const remember = ({ name }: MaterialOrder, request: Unfinished | undefined) => unfinished.set({ ...unfinished.get(), [name]: request });

export const useUnfinishedRequest = ({ name }: MaterialOrder): Unfinished | undefined => unfinished.useValue()[name];

export const savedRequestId = ({ name }: MaterialOrder): Id | undefined => saved.get(name);

export const unfinishedItems = ({ name }: MaterialOrder): readonly MaterialRequestItem[] => unfinished.get()[name]?.items ?? [];

/** Keeps what the user changes after a failed request. Without any materials, the upload needn't ask about it. */
export function changeUnfinishedItems(order: MaterialOrder, items: readonly MaterialRequestItem[]): void {
  const request = unfinished.get()[order.name];
  if (!request) return;
  remember(order, { ...request, items });
  if (items.length === 0) order.pending.forget(queueName);
}

/** The name under which the screens share their busy state. */
export const requestAction = ({ name }: MaterialOrder): string => `material request ${name}`;

const SaveMaterialRequestHeader = (order: MaterialOrder, choices: Choices, author: Author) =>
  post<{ IDPK?: Id }>('FP355S1/', { data: [MaterialRequestRecord(order, choices, author)] });

/** Finding the request proves that it has its lines and its link. Missing it proves nothing: some services list only finished requests. */
async function isListed(order: MaterialOrder, requestId: Id): Promise<boolean> {
  const { rows } = await loadMaterialRequests(order.key, order.module.code);
  return rows.some(({ MaterialRequestIDPK }) => sameId(MaterialRequestIDPK, requestId));
}

const confirmResendLines = () =>
  confirmResend(
    'The materials may have been saved',
    'Sending them again could order them twice. If you skip them, the request could be empty.',
  );

const confirmSecondRequest = () =>
  confirm({
    title: 'This work order already has a material request',
    text: 'Another one could order the same materials twice.',
    no: 'Cancel',
    yes: 'Request again',
    destructive: true,
  });

function linesAndLink(order: MaterialOrder, request: Unfinished & { requestId: Id }, author: Author): Step[] {
  const { requestId, items, finishedSteps, isLinkRefused } = request;

  const link: Step = {
    name: 'link',
    run: async () => {
      const linked = await LinkMaterialRequest(order, requestId);
      // After a refusal the request is finished all the same. The materials screen can link it again.
      return linked.ok || isLinkRefused(linked) || (await isListed(order, requestId)) ? undefined : linked;
    },
  };

  const SaveMaterialRequestLines = async () => {
    if (request.areLinesUnconfirmed) {
      // Linking the request may make its lines visible, if they were stored.
      const linked = await runSteps([link], finishedSteps);
      if (!linked.ok) return linked;
      if ((await isListed(order, requestId)) || !(await confirmResendLines())) return undefined;
      finishedSteps.delete(link.name);
    }
    const answer = await post('FP356S1/', { data: items.map((item) => MaterialRequestLineRecord(item, requestId, author)) });
    remember(order, { ...request, hasSentLines: answer.outcome !== 'refused', areLinesUnconfirmed: isInconclusive(answer) });
    return warnIfUnanswered(answer, 'The materials may have been saved, but the request is not finished yet.');
  };

  return [{ name: 'lines', run: SaveMaterialRequestLines }, link];
}

type Listeners = {
  /** Called before the last step. */
  onSaved(needsApproval: boolean): void;
  onFailed(failure: StepResult): void;
};

type Input = { order: MaterialOrder; choices: Choices; items: readonly MaterialRequestItem[]; time: string };

async function sendRequest({ order, choices, items, time }: Input, onSaved: Listeners['onSaved']): Promise<StepResult> {
  const known = unfinished.get()[order.name];
  // A saved header can't be changed, so other choices need a new one.
  const isReusable = known && (known.hasSentLines || JSON.stringify(known.choices) === JSON.stringify(choices));
  const begun: Unfinished = {
    ...(isReusable ? known : { choices, hasSentLines: false, finishedSteps: new Set(), isLinkRefused: refusalCheck() }),
    items,
  };
  remember(order, begun);
  const [user, employee] = await Promise.all([readStored('UserID'), readStored('EmployeeID')]);
  const author = { user, employee, time };

  let { requestId } = begun;
  if (requestId === undefined) {
    const header = await SaveMaterialRequestHeader(order, choices, author);
    // No list shows a header without lines, so only the user can decide to send it again.
    if (!header.ok) return warnIfUnanswered(header, 'An empty request may have been saved. The materials are not requested yet.');
    requestId = header.rows[0]?.IDPK ?? 0;
  }
  const request = { ...begun, requestId };
  remember(order, request);

  const approve = async (): Promise<StepResult | undefined> => {
    const answer = await CheckRequestApproval(requestId);
    if (answer.outcome === 'none')
      return warnIfUnanswered(answer, 'The material request may have been saved. Trying again could send it for approval twice.');
    const question = `The material request ${isInconclusive(answer) ? 'may have been' : 'is not'} sent for approval`;
    if (!answer.ok && (await confirmResend(question, failureText(answer)))) {
      // The service may miss lines that the user has skipped, so this asks about them again.
      if (unfinished.get()[order.name]?.areLinesUnconfirmed) request.finishedSteps.delete('lines');
      return runSteps(steps, request.finishedSteps);
    }
    const needsApproval = !sameId(answer.rows[0]?.MRApproval, 1);
    if (!needsApproval && isCurrentOrder(order)) {
      cdispatch({ type: 'materialissueenable', payload: false });
      cdispatch({ type: 'MaterialrequestedID', payload: requestId });
    }
    return void onSaved(needsApproval);
  };
  const steps: Step[] = [...linesAndLink(order, request, author), { name: 'approval', run: approve }];
  const result = await runSteps(steps, request.finishedSteps);

  if (result.ok) {
    // Its response has no defined meaning, so nothing can tell that it failed: it is sent once and never retried.
    await FinishMaterialRequest(order);
    remember(order, undefined);
    saved.set(order.name, requestId);
  }
  if (!isCurrentOrder(order)) return result;
  if (result.ok) {
    resetFields(['AddingMaterial']);
    order.module.onRequested(items.length);
  }
  // Also after a failure with stored lines, which may be listed already.
  if (result.ok || unfinished.get()[order.name]?.hasSentLines) cdispatch({ type: 'MaterialRequestReloaded', payload: NewReloadToken() });
  return result;
}

/**
 * Saves a request: header, lines, link, approval, finish. After a failure the next call goes on at the step that failed.
 * The work order's queue only waits for it: repeating it could order the materials twice, so that is left to the user.
 */
export async function saveMaterialRequest(input: Input, { onSaved, onFailed }: Listeners): Promise<void> {
  const { order } = input;
  const isSecond = savedRequestId(order) !== undefined || getState().MaterialrequestedID !== '';
  if (unfinished.get()[order.name]?.requestId === undefined && isSecond && !(await confirmSecondRequest())) return;
  const sending = sendRequest(input, onSaved).catch(unsent);
  void order.pending.save(queueName, async () => {
    const result = await sending;
    const reason = result === stopped ? 'It is not finished.' : failureText(result);
    const message = `${reason}\nOpen "Add material" to complete it.`;
    return readAnswer([{ status: { code: result.ok ? 200 : 400 }, error: { message } }]);
  });
  const result = await sending;
  if (!result.ok && result !== stopped) onFailed(result);
}
