import { useEffect, useRef, useState } from 'react';

import { cdispatch } from '@/shell/store';
import type { AuditRow } from '@/shell/store/rows/auditing';
import { PagedList } from '@/shell/widgets/PagedList';
import { WorkOrderActionSheet } from '@/workorders/WorkOrderActionSheet';

import { AuditCard } from './AuditCard';

type Props = {
  /** The list starts at its top when this changes. */
  listKey: string;
  rows: readonly AuditRow[];
  loading: boolean;
  failure: string | undefined;
  canOpen(row: AuditRow): boolean;
  onReload(): Promise<unknown>;
};

/** The cards of a schedule list, and the action sheet of the tapped one. */
export function AuditCards({ listKey, rows, loading, failure, canOpen, onReload }: Props) {
  const [isSheetOpen, setIsSheetOpen] = useState(false);

  const open = (row: AuditRow) => {
    cdispatch({ type: 'SelectedCCmComplaint', payload: [row] });
    setIsSheetOpen(true);
  };
  // The sheet reloads after a slow request, and the user may have searched or filtered meanwhile.
  const latestReload = useRef(onReload);
  useEffect(() => {
    latestReload.current = onReload;
  });

  return (
    <>
      <PagedList
        key={listKey}
        emptyPicture="none"
        rows={rows}
        keyOf={(row) => `${row.RMCCMComplaintIDPK} ${row.RMComplaintNo}`}
        renderRow={(row) => <AuditCard row={row} onPress={canOpen(row) ? () => open(row) : undefined} />}
        loading={loading}
        failure={failure}
        onRetry={onReload}
        onRefresh={onReload}
      />
      <WorkOrderActionSheet
        showsheet={isSheetOpen}
        callbottomsheet={() => setIsSheetOpen(false)}
        AnalysisStageCheckRefresh={() => void latestReload.current()}
      />
    </>
  );
}
