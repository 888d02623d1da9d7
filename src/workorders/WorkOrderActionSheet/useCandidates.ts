import { showToast } from '@/shell/dialogs';
import { useLoad } from '@/shell/hooks/useLoad';
import type { Answer } from '@/shell/service';
import { useWatch } from '@/shell/store';
import type { EmployeeRow } from '@/shell/store/rows/materials';

/** The employees who can take the work order. Loaded when the dialog opens and on pull-to-refresh. */
export function useCandidates(ask: () => Promise<Answer<EmployeeRow>>) {
  const { rows, loading, failure, load } = useLoad<EmployeeRow>();
  const onRefresh = async () => {
    const answer = await load(ask());
    if (answer.ok && answer.rows.length === 0) showToast('There is no Employee.');
  };
  useWatch([], () => void onRefresh());
  return { rows: loading && rows.length === 0 ? undefined : rows, failure, onRefresh };
}
