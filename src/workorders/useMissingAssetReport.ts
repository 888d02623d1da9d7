import { useNavigation } from '@react-navigation/native';

import { readStored } from '@/platform/storage';
import { alert, confirm } from '@/shell/dialogs';
import { useBusy } from '@/shell/hooks/useBusy';
import { openRoute } from '@/shell/navigation';
import { commonSelect } from '@/shell/service';
import { cdispatch } from '@/shell/store';
import type { WorkOrderRow } from '@/shell/store/records';
import { NewReloadToken } from '@/shell/store/reloadToken';

const question = {
  title: 'Confirm Asset Missing',
  text: "Are you sure you want to mark this asset as missing? Once confirmed, this workorder will be marked as 'Asset Missing' and cannot be proceeded further.",
  yes: 'Confirm',
  no: 'Cancel',
};

const sendReport = async (row: WorkOrderRow) =>
  commonSelect('MISSINGASSETUP', { p1: row.PPMCreationAssetIDPK ?? null, p2: await readStored('UserID') });

/**
 * Reports, after a question, that the asset of a preventive work order can't be found. That ends the work order:
 * once the service has accepted it, the user is back on the dashboard.
 */
export function useMissingAssetReport(): [busy: boolean, report: (row: WorkOrderRow) => Promise<void>] {
  const [busy, run] = useBusy();
  const screen = useNavigation();
  const report = (row: WorkOrderRow) =>
    run(async () => {
      if (!(await confirm(question))) return;
      const answer = await sendReport(row);
      if (!answer.ok) return void alert(answer.error || 'Network Request Failed');
      cdispatch({ type: 'MissingAssetReload', payload: NewReloadToken() });
      // Whoever has begun another work order meanwhile stays with it.
      if (screen.isFocused()) openRoute('Registorcomplaintstatus', { statusid: 'Ppmworkorder' });
      void alert('Updated Successfully');
    });
  return [busy, report];
}
