import { useFields } from '@/shell/store';
import { stageOf } from '@/workorders/breakdownStage';
import { WorkOrderListScreen } from '@/workorders/lists/WorkOrderListScreen';

import { breakdownList } from './breakdownList';

/** The breakdown work orders in the stage that was chosen on the dashboard. */
export function BDMList() {
  const { ExecuText } = useFields('ExecuText');
  return <WorkOrderListScreen definition={breakdownList(stageOf(ExecuText))} />;
}
