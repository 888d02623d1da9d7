import { countAsUnsentWork } from '@/capture/currentWork/work';
import { readStored } from '@/platform/storage';
import { alert, confirm, failureText, noAnswer } from '@/shell/dialogs';
import { post } from '@/shell/service';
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

/** A request whose header is saved. It outlives the screens, so that a retry doesn't save it again. */
type Unfinished = {
  requestId: Id;
  choices: Choices;
  items: readonly MaterialRequestItem[];
  /** The lines are stored, or may be. */
  hasSentLines: boolean;
  /** Their save got no response. */
  areLinesUnconfirmed?: boolean;
  finishedSteps: Set<string>;
};

const unfinished = observable<Readonly<Record<string, Unfinished | undefined>>>({});
/** Work orders with a finished request, which their list may show late or not at all. */
const saved = new Set<string>();
onLogout(() => {
  unfinished.set({});
  saved.clear();
});
countAsUnsentWork(() => Object.values(unfinished.get()).some(Boolean));

const remember = ({ name }: MaterialOrder, request: Unfinished | undefined) => unfinished.set({ ...unfinished.get(), [name]: request });

export const useUnfinishedRequest = ({ name }: MaterialOrder): Unfinished | undefined => unfinished.useValue()[name];

export const hasSavedRequest = ({ name }: MaterialOrder): boolean => saved.has(name);

/** The materials of an unfinished request that can no longer be changed. */
export function sentItems({ name }: MaterialOrder): readonly MaterialRequestItem[] {
  const request = unfinished.get()[name];
  return request?.hasSentLines ? request.items : [];
}

/** The name under which the screens share their busy state. */
export const requestAction = ({ name }: MaterialOrder): string => `material request ${name}`;

async function SaveMaterialRequestHeader(
  order: MaterialOrder,
  choices: Choices,
  author: Author,
  onFailed: Listeners['onFailed'],
): Promise<Unfinished | undefined> {
  const answer = await post<{ IDPK?: Id }>('FP355S1/', { data: [MaterialRequestRecord(order, choices, author)] });
  if (answer.ok) return { requestId: answer.rows[0]?.IDPK ?? 0, choices, items: [], hasSentLines: false, finishedSteps: new Set() };
  // No list shows a header without lines, so only the user can decide to send it again.
  if (answer.outcome === 'none') void alert(noAnswer, 'An empty request may have been saved. The materials are not requested yet.');
  else onFailed(answer);
  return undefined;
}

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

function linesAndLink(order: MaterialOrder, request: Unfinished, items: readonly MaterialRequestItem[], author: Author): Step[] {
  const { requestId, finishedSteps } = request;

  const link: Step = {
    name: 'link',
    run: async () => {
      const linked = await LinkMaterialRequest(order, requestId);
      return linked.ok || (await isListed(order, requestId)) ? undefined : linked;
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
    remember(order, { ...request, items, hasSentLines: answer.outcome !== 'refused', areLinesUnconfirmed: answer.outcome === 'none' });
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

/** Saves a request: header, lines, link, approval, finish. After a failure the next call goes on at the step that failed. */
export async function saveMaterialRequest({ order, choices, items, time }: Input, { onSaved, onFailed }: Listeners) {
  const known = unfinished.get()[order.name];
  if (!known && (hasSavedRequest(order) || getState().MaterialrequestedID !== '') && !(await confirmSecondRequest())) return;
  const [user, employee] = await Promise.all([readStored('UserID'), readStored('EmployeeID')]);
  const author = { user, employee, time };
  // A saved header can't be changed, so other choices need a new one.
  const isReusable = known && (known.hasSentLines || JSON.stringify(known.choices) === JSON.stringify(choices));
  const request = isReusable ? known : await SaveMaterialRequestHeader(order, choices, author, onFailed);
  if (!request) return;
  remember(order, request);

  const approve = async (): Promise<StepResult | undefined> => {
    const answer = await CheckRequestApproval(request.requestId);
    if (answer.outcome === 'none')
      return warnIfUnanswered(answer, 'The material request may have been saved. Trying again could send it for approval twice.');
    if (!answer.ok && (await confirmResend('The material request is not sent for approval', failureText(answer)))) {
      // The service may miss lines that the user has skipped, so this asks about them again.
      if (unfinished.get()[order.name]?.areLinesUnconfirmed) request.finishedSteps.delete('lines');
      return runSteps(steps, request.finishedSteps);
    }
    const needsApproval = !sameId(answer.rows[0]?.MRApproval, 1);
    if (!needsApproval && isCurrentOrder(order)) {
      cdispatch({ type: 'materialissueenable', payload: false });
      cdispatch({ type: 'MaterialrequestedID', payload: request.requestId });
    }
    return void onSaved(needsApproval);
  };
  const steps: Step[] = [...linesAndLink(order, request, items, author), { name: 'approval', run: approve }];
  const result = await runSteps(steps, request.finishedSteps);

  if (result.ok) {
    // Its response has no defined meaning, so nothing can tell that it failed: it is sent once and never retried.
    await FinishMaterialRequest(order);
    remember(order, undefined);
    saved.add(order.name);
  } else if (result !== stopped) onFailed(result);
  if (!isCurrentOrder(order)) return;
  if (result.ok) {
    resetFields(['AddingMaterial']);
    order.module.onRequested(items.length);
  }
  // Also after a failure with stored lines: a materials screen that was opened meanwhile does not have them yet.
  if (result.ok || sentItems(order).length > 0) cdispatch({ type: 'MaterialRequestReloaded', payload: NewReloadToken() });
}
