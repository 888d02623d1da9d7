import { useState } from 'react';

import { useFields, useWatch } from '@/shell/store';

import { placeUser } from './distance';
import { OpenSheet } from './OpenSheet';
import { technicianPositions, type TechnicianPosition } from './requests';
import { modeOf } from './sheetMode';

type Props = {
  showsheet: boolean;
  /** Closes the sheet. It is called only while the sheet is on view. */
  callbottomsheet(): void;
  /** The kind of the list; the audit schedules pass none. */
  title?: string;
  /** Reloads the list, after the service said that a work order is further on than the list shows. */
  AnalysisStageCheckRefresh?(): void;
};

/** What a work-order list shows over itself for the row in `SelectedCCmComplaint`: its summary and its next step. */
export function WorkOrderActionSheet({ showsheet, callbottomsheet, title, AnalysisStageCheckRefresh }: Props) {
  const { SelectedCCmComplaint, ExecuText } = useFields('SelectedCCmComplaint', 'ExecuText');
  const [positions, setPositions] = useState<readonly TechnicianPosition[]>([]);
  const mode = modeOf(title, ExecuText);

  // Asked for with each choice of a row, so that the map is ready when somebody wants to hand the work on.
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
