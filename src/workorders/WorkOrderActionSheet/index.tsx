import { useLoad } from '@/shell/hooks/useLoad';
import { useFields, useWatch } from '@/shell/store';

import { placeUser } from './distance';
import { OpenSheet } from './OpenSheet';
import { technicianPositions, type TechnicianPosition } from './requests';
import { modeOf } from './sheetMode';

type Props = {
  showsheet: boolean;
  /** Closes the sheet. Called only while it is open. */
  callbottomsheet(): void;
  /** The kind of the list; the audit schedules pass none. */
  title?: string;
  /** Reloads the list when the service reports that a work order has already moved on. */
  AnalysisStageCheckRefresh?(): void;
};

/** The sheet over a work-order list: the summary and next actions of the row in `SelectedCCmComplaint`. */
export function WorkOrderActionSheet({ showsheet, callbottomsheet, title, AnalysisStageCheckRefresh }: Props) {
  const { SelectedCCmComplaint, ExecuText } = useFields('SelectedCCmComplaint', 'ExecuText');
  const positions = useLoad<TechnicianPosition>();
  const mode = modeOf(title, ExecuText);

  // Loaded on each selection, so that the map is ready for a forward.
  const prepare = () => {
    if (mode === 'houseKeeping' || mode === 'serviceBased') return;
    if (mode === 'preventive') placeUser();
    void positions.load(technicianPositions());
  };
  useWatch(['SelectedCCmComplaint'], prepare);

  if (!showsheet) return null;
  return (
    <OpenSheet
      mode={mode}
      row={SelectedCCmComplaint[0]}
      positions={positions}
      onClose={callbottomsheet}
      onOutdated={AnalysisStageCheckRefresh}
    />
  );
}
