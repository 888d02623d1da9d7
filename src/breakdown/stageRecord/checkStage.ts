/*
 * Asks the service about the selected work order and gives one of three verdicts; an answer that
 * can't be relied on becomes 'unknown' with its failure, not 'open'.
 */
import type { State } from '@/shell/store/initialState';
import { failure, type Seek } from '@/steps/record/seekThenSave';
import { checkAnalysisStage } from '@/workorders/WorkOrderActionSheet/requests';

/** Whether the selected work order's analysis is still open. */
export async function checkStage({ SelectedCCmComplaint: [row] }: State): Promise<Seek> {
  const check = await checkAnalysisStage(row ?? {});
  const [stage] = check.rows;
  if (check.outcome === 'none') return { is: 'unknown', failure: check };
  if (!check.ok || !stage) return { is: 'unknown', failure: failure('blocked', 'Analysis stage checking failed') };
  // `Number` makes 1 and '1' equal. Another value, or a missing one, which becomes NaN, counts as
  // open.
  if (Number(stage.AlreadyInserted) !== 1) return { is: 'open' };
  return { is: 'closed', failure: failure('completed', 'This workorder has already completed, Please check with your admin') };
}
