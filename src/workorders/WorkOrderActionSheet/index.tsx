import { useState } from 'react';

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
  const [positions, setPositions] = useState<readonly TechnicianPosition[]>([]);
  const mode = modeOf(title, ExecuText);

  // Loaded on each selection, so that the map is ready for a forward.
  const prepare = async () => {
    if (mode === 'houseKeeping' || mode === 'serviceBased') return;
    if (mode === 'preventive') placeUser();
    const answer = await technicianPositions();
    if (answer.ok) setPositions(answer.rows);
  };
  useWatch(['SelectedCCmComplaint'], () => void prepare());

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
