import { useNavigation } from '@react-navigation/native';

import { readStored } from '@/platform/storage';
import { alert, confirm, failureText } from '@/shell/dialogs';
import { useIsMounted } from '@/shell/hooks/useIsMounted';
import { openRoute } from '@/shell/navigation';
import { acceptAnyForm, commonSelect } from '@/shell/service';
import { cdispatch } from '@/shell/store';
import type { WorkOrderRow } from '@/shell/store/records';
import { NewReloadToken } from '@/shell/store/reloadToken';

import { actionKey, alertLateFailure, runAction, updateActionState, useActionState } from './workOrderActions';

const question = {
  title: 'Confirm Asset Missing',
  text: "Are you sure you want to mark this asset as missing? Once confirmed, this workorder will be marked as 'Asset Missing' and cannot be proceeded further.",
  yes: 'Confirm',
  no: 'Cancel',
};

const sendReport = async (row: WorkOrderRow) =>
  acceptAnyForm(await commonSelect('MISSINGASSETUP', { p1: row.PPMCreationAssetIDPK ?? null, p2: await readStored('UserID') }));

/**
 * Asks for confirmation, then reports that the asset of a preventive work order can't be found. That ends the work
 * order and returns to the dashboard, unless the user has moved on: then `onLateSuccess` is called instead.
 */
export function useMissingAssetReport(row: WorkOrderRow, onLateSuccess?: () => void): [busy: boolean, report: () => Promise<void>] {
  const key = actionKey(row);
  const { running } = useActionState(key);
  const screen = useNavigation();
  const isMounted = useIsMounted();
  const report = () =>
    runAction(key, 'assetMissing', async () => {
      if (!(await confirm(question))) return;
      const answer = await sendReport(row);
      const isOnView = isMounted() && screen.isFocused();
      if (!answer.ok) return isOnView ? void alert(answer.error || 'Network Request Failed') : alertLateFailure(row, failureText(answer));
      updateActionState(key, { staleRow: row });
      cdispatch({ type: 'MissingAssetReload', payload: NewReloadToken() });
      if (isOnView) openRoute('Registorcomplaintstatus', { statusid: 'Ppmworkorder' });
      else onLateSuccess?.();
      void alert('Updated Successfully');
    });
  return [running === 'assetMissing', report];
}
