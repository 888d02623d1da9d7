/*
 * Puts the preventive module, its checklist spec and its line dialog into the shared checklist
 * page and adds a menu of six entries. The two document entries load into a dialog that is
 * rendered as the page's child. The defect entry asks for confirmation first, and the others open
 * their route directly.
 */
import { ChecklistPage } from '@/scheduled/ChecklistPage';
import { confirm } from '@/shell/dialogs';
import { openRoute } from '@/shell/navigation';
import { commonSelect } from '@/shell/service';
import { RefreshSessionToken } from '@/shell/service/token';
import { getState, useWatch } from '@/shell/store';
import { IconNames } from '@/shell/tables/IconNames';
import { useDocuments, type DocumentKind } from '@/steps/documents/useDocuments';
import type { MenuEntry } from '@/steps/standby/WorkMenu';

import { preventiveModule } from '../preventiveModule';
import { preventiveChecklist } from './preventiveChecklist';
import { PreventiveLineDialog } from './PreventiveLineDialog';

const documentKinds: Record<DocumentKind, string> = { safety: 'PPMSAFTEY', sop: 'SOP' };

async function confirmDefect() {
  // Any answer other than yes ends here without a trace; agreeing only opens the defect page, and
  // nothing is recorded until that page uploads.
  const isDefect = await confirm({ title: 'Defect Workorder', text: 'Do you want to set this asset as Defect ?', no: 'No', yes: 'Yes' });
  if (isDefect) openRoute('PPMDefect');
}

/** The checklist page of a preventive work order. */
export function PpmAnalysis() {
  // The selection is read when a document is requested, not when the page renders, so the request
  // uses the work order selected at that moment. With none selected, p1 is null.
  const documents = useDocuments((kind) =>
    commonSelect(documentKinds[kind], { p1: getState().SelectedCCmComplaint[0]?.PPMCreationAssetIDPK ?? null }),
  );
  useWatch([], RefreshSessionToken);

  const menu: MenuEntry[] = [
    { title: 'Defect', icon: { name: IconNames.Tools }, onPress: () => void confirmDefect() },
    { title: 'Health & Saftey', icon: { name: IconNames.Toolbox }, onPress: () => documents.openAndLoad('safety') },
    { title: 'SOP', icon: { name: 'file-document-outline' }, onPress: () => documents.openAndLoad('sop') },
    { title: 'SLA', icon: { name: 'cart-outline' }, onPress: () => openRoute('ShowMaterials') },
    { title: 'Sub Component', icon: { name: 'puzzle-outline' }, onPress: () => openRoute('Sub_Component', { type: 'PPM' }) },
    { title: 'Main Assets', icon: { name: 'file-tree-outline' }, onPress: () => openRoute('Sub_Asset', { type: 'PPM' }) },
  ];

  return (
    <ChecklistPage module={preventiveModule} spec={preventiveChecklist} menu={menu} LineDialog={PreventiveLineDialog}>
      {documents.dialog}
    </ChecklistPage>
  );
}
