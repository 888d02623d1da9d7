import { useFields } from '../shell/store';
import { breakdownList } from './breakdownList';
import { WorkOrderListScreen } from '../workorders/lists/WorkOrderListScreen';

/** The breakdown work orders in the stage that was chosen on the dashboard. */
export function BDMList() {
  const { ExecuText } = useFields('ExecuText');
  return <WorkOrderListScreen definition={breakdownList(ExecuText === 'Execution' ? 'execution' : 'analysis')} />;
}
