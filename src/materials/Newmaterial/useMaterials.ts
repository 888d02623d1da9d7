import { useLayoutEffect, useState } from 'react';

import { alert, confirm, failureText, refuse } from '@/shell/dialogs';
import { useBlockingPanel } from '@/shell/hooks/useBlockingPanel';
import { isRunning } from '@/shell/hooks/useBusy';
import { useLatestRequest } from '@/shell/hooks/useLatestRequest';
import { useUnsent } from '@/shell/hooks/useUnsent';
import { isInconclusive } from '@/shell/service';
import { cdispatch, useFields, useWatch } from '@/shell/store';
import { NewReloadToken } from '@/shell/store/reloadToken';
import { resetFields } from '@/shell/store/resetFields';
import type { MaterialRequestItem, MaterialTableRow } from '@/shell/store/rows/materials';
import { loadMaterialRequests } from '@/steps/materials/loadMaterialRequests';

import type { MaterialOrder } from '../materialModule';
import {
  changeUnfinishedItems,
  requestAction,
  savedRequestId,
  unfinishedItems,
  useUnfinishedRequest,
} from '../MaterialRequest/saveRequest';
import { LinkMaterialRequest } from '../requests';
import { editableRows, itemOf, sentRows, storeAddedMaterials, storeRequestedMaterials } from './materialRows';

const notListed = 'The last request is saved but not listed yet. The server may not have linked it to this work order.';

/** The materials of a work order: those of its existing request, or those added on the phone so far. */
export function useMaterials(order: MaterialOrder) {
  const [picked] = useFields('SelectedMaterial').SelectedMaterial;
  const [items, setItems] = useState<readonly MaterialRequestItem[]>([]);
  const [quantity, setQuantity] = useState('');
  const [requested, setRequested] = useState<readonly MaterialTableRow[]>([]);
  const [failure, setFailure] = useState<string>();
  const [isAnswered, setAnswered] = useState(false);
  const [loading, endLoading] = useBlockingPanel();
  const startRequest = useLatestRequest();
  const hasSentItems = useUnfinishedRequest(order)?.hasSentLines;
  const isLocked = requested.length > 0 || hasSentItems;

  useUnsent(items, isLocked);

  // These may still hold the request and the pick of another work order.
  useLayoutEffect(() => resetFields(['MaterialrequestedID', 'SelectedMaterial']), []);

  const changeItems = (changed: readonly MaterialRequestItem[]) => {
    setItems(changed);
    storeAddedMaterials(changed);
    changeUnfinishedItems(order, changed);
  };

  const load = async () => {
    const isLatest = startRequest();
    const answer = await loadMaterialRequests(order.key, order.module.code);
    if (!isLatest()) return undefined;
    const isFound = answer.rows.length > 0;
    endLoading();
    setAnswered(true);
    setFailure(answer.ok ? (savedRequestId(order) === undefined ? undefined : notListed) : failureText(answer));
    if (isFound) setRequested(storeRequestedMaterials(answer.rows));
    else if (answer.ok) setRequested([]);
    return answer;
  };

  /** Loads the list again. A saved request that is still missing may have lost its link, so it is linked once more. */
  const retry = async () => {
    const answer = await load();
    const requestId = savedRequestId(order);
    if (!answer || answer.rows.length > 0 || isInconclusive(answer) || requestId === undefined) return;
    await LinkMaterialRequest(order, requestId);
    await load();
  };

  useWatch(['MaterialRequestReloaded'], () => {
    // An unfinished request is shown again, so that the user can finish it.
    const unfinished = unfinishedItems(order);
    setItems(unfinished);
    if (unfinished.length > 0) storeAddedMaterials(unfinished);
    void load();
  });

  const AddMaterialRow = () => {
    if (!picked) return void refuse(['material', 'material not added']);
    const isAdded = items.some(({ MaterialCode }) => MaterialCode === picked.MaterialCode);
    if (isAdded) return void refuse(['material', 'Material already exists'], alert);
    if (refuse(quantity.trim() === '' ? ['quantity', 'Quantity should not be empty'] : undefined)) return;
    changeItems([...items, itemOf(picked, quantity)]);
    setQuantity('');
    cdispatch({ type: 'SelectedMaterial', payload: [] });
    cdispatch({ type: 'materialissueenable', payload: true });
  };

  const RemoveMaterialRow = async ([code]: MaterialTableRow) => {
    if (isRunning(requestAction(order))) return alert("Already material has requested,you can't able to delete at this stage");
    const sure = await confirm({
      title: 'Remove Material',
      text: 'Do you want to Remove this material.',
      yes: 'Yes',
      no: 'No',
      destructive: true,
    });
    if (sure) changeItems(items.filter(({ MaterialCode }) => MaterialCode !== code));
  };

  const leave = () => {
    cdispatch({ type: 'MaterialReload', payload: NewReloadToken() });
    resetFields(['SelectedMaterial']);
    // Materials that were never requested are dropped, so the upload summary must not count them.
    if (items.length > 0) cdispatch({ type: 'AddingMaterial', payload: requested });
    order.module.leave();
  };

  return {
    loading,
    /** False until the first load has ended, which may be long after the full-screen loader. */
    isAnswered,
    failure,
    retry,
    picked: isLocked ? undefined : picked,
    quantity: isLocked ? '' : quantity,
    setQuantity,
    items,
    /** A request exists: nothing can be added any more. */
    isLocked,
    rows: hasSentItems ? (requested.length > 0 ? requested : sentRows(items)) : [...requested, ...editableRows(items)],
    AddMaterialRow,
    RemoveMaterialRow,
    leave,
  };
}
