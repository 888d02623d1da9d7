/*
 * Shows the auditor's counts and the tiles that lead to the schedules and to a new audit. The
 * counts travel from the service into the store field FATotalWOCount, and the screen draws them
 * from there, so the last stored numbers stay up while a request runs or after it fails. The first
 * load fetches the counts together with the occupant rule, while a refresh repeats the counts
 * alone and reports a failure in a toast.
 */
import { useState } from 'react';

import { readStored } from '@/platform/storage';
import { alert, toastFailure } from '@/shell/dialogs';
import { useLatestRequest } from '@/shell/hooks/useLatestRequest';
import { openRoute } from '@/shell/navigation';
import { cdispatch, useFields, useWatch } from '@/shell/store';
import type { AuditCounts } from '@/shell/store/rows/auditing';
import { ScreenFrame } from '@/shell/widgets/Screen';

import { FAHeader } from '../bars/FAHeader';
import { resetAuditDraft } from '../creation/draft';
import { loadOccupantRule } from '../occupantRule';
import { recordIn } from '../recordIn';
import { selectAudits } from '../selectAudits';
import { CountsPanel } from './CountsPanel';
import { Tile, TileRow } from './Tile';

/** The auditor's counts, and the way to the schedules and to a new audit. */
export function FAHome() {
  const counts = recordIn(useFields('FATotalWOCount').FATotalWOCount);
  const [countsFailed, setCountsFailed] = useState(false);
  const startRequest = useLatestRequest();

  const loadCounts = async () => {
    const isLatest = startRequest();
    const answer = await selectAudits<AuditCounts>('RMCOUNTDEATILS', { p1: await readStored('EmployeeID') });
    // An overtaken answer goes back to its caller but touches neither the flag nor the store, so a
    // slow old request cannot replace newer counts.
    if (!isLatest()) return answer;
    setCountsFailed(!answer.ok);
    if (answer.ok) cdispatch({ type: 'FATotalWOCount', payload: answer.rows[0] ?? [] });
    return answer;
  };
  useWatch([], () => Promise.all([loadCounts(), loadOccupantRule()]));

  const refresh = async () => {
    const answer = await loadCounts();
    if (!answer.ok) toastFailure(answer);
  };
  const createAudit = () => {
    resetAuditDraft();
    openRoute('CreateAuditModule1');
  };

  // The dash needs both a failed load and no stored record. With a stored OpenCount of 4 a failed
  // refresh still shows 4, and a column that is missing or null shows 0.
  const countOf = (column: keyof AuditCounts) => (countsFailed && !counts ? '–' : String(counts?.[column] || 0));
  return (
    <ScreenFrame
      header={<FAHeader leftIcon="chevron-left" title="Facility Auditing Schedules" leftBtnClick={() => openRoute('home')} />}
      onRefresh={refresh}
    >
      <CountsPanel total={countOf('TotalCount')} open={countOf('OpenCount')} closed={countOf('ClosedCount')} />
      <TileRow>
        <Tile title="All Schedule" picture="calendar" count={countOf('AllSchduleCount')} onPress={() => openRoute('FASchedule')} />
        <Tile title="Assigned to me" picture="person" count={countOf('AssignedCount')} onPress={() => openRoute('FAAssignedToMe')} />
      </TileRow>
      <TileRow>
        <Tile title="Create New Audit" picture="avatar" onPress={createAudit} />
        <Tile title="Scan QR Code" picture="scan" onPress={() => void alert('Under Development')} />
      </TileRow>
    </ScreenFrame>
  );
}
