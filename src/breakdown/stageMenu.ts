/*
 * Supplies what the work menus of both stages have in common: the loader for a complaint's
 * documents and the closing menu entries. The caller passes in `openDocuments`, so the first two
 * entries open documents on the current page, while the last two go to asset screens with the
 * given `type`.
 */
import { openRoute } from '@/shell/navigation';
import type { AssetTreeParams } from '@/shell/navigation/routes';
import { commonSelect } from '@/shell/service';
import type { Id } from '@/shell/store/records';
import { IconNames } from '@/shell/tables/IconNames';
import { useDocuments, type DocumentKind } from '@/steps/documents/useDocuments';
import type { MenuEntry } from '@/steps/standby/WorkMenu';

/**
 * These texts are sent as the request kind, so their spelling matters to the service, unlike that
 * of the menu titles.
 */
const documentKinds = { safety: 'CCMSAFTEY', sop: 'CCMSOP' };

/** The safety instructions and operating procedures of a complaint. */
export const useSafetyAndSop = (complaintId: Id) => useDocuments((kind) => commonSelect(documentKinds[kind], { p1: complaintId, p2: '' }));

/** The entries with which the menus of both stages end. */
export const referenceEntries = (type: AssetTreeParams['type'], openDocuments: (kind: DocumentKind) => void): MenuEntry[] => [
  { title: 'Health & Saftey', icon: { name: IconNames.Toolbox }, onPress: () => openDocuments('safety') },
  { title: 'SOP', icon: { name: 'file-document-outline' }, onPress: () => openDocuments('sop') },
  { title: 'Sub Component', icon: { name: 'puzzle-outline' }, onPress: () => openRoute('Sub_Component', { type }) },
  { title: 'Main Assets', icon: { name: 'file-tree-outline' }, onPress: () => openRoute('Sub_Asset', { type }) },
];
