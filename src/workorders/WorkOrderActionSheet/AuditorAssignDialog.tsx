/*
 * Lets the user pick one auditor and hands that employee's id to the parent, which does the
 * saving. The parent also owns the busy flag, which locks the list and is passed to the button
 * while the assignment runs.
 */
import { useState } from 'react';

import { showToast } from '@/shell/dialogs';
import type { Id } from '@/shell/store/records';
import { reloadOverviews } from '@/shell/store/reloadOverviews';
import type { EmployeeRow } from '@/shell/store/rows/materials';
import { Footer } from '@/shell/widgets/Footer';
import { OverlayScreen } from '@/shell/widgets/OverlayScreen';
import { EmployeeCandidates } from '@/steps/employees/EmployeeCandidates';

import { auditors } from './requests';
import { useCandidates } from './useCandidates';

/**
 * The callback also accepts null, but this dialog calls it only with a chosen employee's id.
 */
type Props = { busy: boolean; onClose(): void; onAssign(employee: Id | null): Promise<void> };

export function AuditorAssignDialog({ busy, onClose, onAssign }: Props) {
  const candidates = useCandidates(auditors);
  const [chosen, setChosen] = useState<EmployeeRow>();

  // The overview signal is reset on each press, even when nobody is chosen and the press ends in a
  // toast.
  const assign = async () => {
    reloadOverviews('');
    if (!chosen) return showToast('No employee selected');
    await onAssign(chosen.EmployeeIDPK);
  };

  return (
    <OverlayScreen
      title="Assign To Workorder"
      onBack={onClose}
      scrolls={false}
      footer={<Footer title="Assign to others" busy={busy} nextBtn={assign} />}
    >
      <EmployeeCandidates {...candidates} chosen={chosen ? [chosen] : []} onChoose={setChosen} disabled={busy} />
    </OverlayScreen>
  );
}
