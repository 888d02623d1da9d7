/*
 * Supplies ChecklistPage with its menu entries and with the dialog that one of them opens. The
 * dialog is passed as a child, so the page renders it after its own content, and its open state
 * stays here.
 */
import { useState } from 'react';

import { alert } from '@/shell/dialogs';
import { IconNames } from '@/shell/tables/IconNames';
import { DocumentsDialog } from '@/steps/documents/DocumentsDialog';

import { ChecklistPage } from './ChecklistPage';
import type { ChecklistSpec } from './ChecklistPage/checklistSpec';
import type { ScheduledModule } from './scheduledModule';

/**
 * The void drops the alert's result, so the press handler returns nothing.
 */
const notAvailable = () => void alert('Under development');

/** The checklist page of house-keeping and service-based work orders. The service has no safety instructions for them. */
export function SiteChecklistPage(props: { module: ScheduledModule; spec: ChecklistSpec }) {
  const [showsSafety, setShowsSafety] = useState(false);
  // The dialog is mounted only while showsSafety is true, so each opening starts it afresh. Its
  // rows are a fixed empty list, and no request is made here.
  return (
    <ChecklistPage
      {...props}
      menuAbove={[{ title: 'Status', icon: { font: 'material', name: IconNames.bookmarkoutline }, onPress: notAvailable }]}
      menu={[
        { title: 'Incident', icon: { name: IconNames.Tools }, onPress: notAvailable },
        { title: 'Health & Saftey', icon: { name: IconNames.Toolbox }, onPress: () => setShowsSafety(true) },
      ]}
    >
      {showsSafety && <DocumentsDialog title="Health And Safety" rows={[]} onClose={() => setShowsSafety(false)} />}
    </ChecklistPage>
  );
}
