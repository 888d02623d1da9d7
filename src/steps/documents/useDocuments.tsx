import { useState } from 'react';

import { useLoad } from '@/shell/hooks/useLoad';
import type { Answer } from '@/shell/service';

import { DocumentsDialog, type DocumentRow } from './DocumentsDialog';

export type DocumentKind = 'safety' | 'sop';

const titles: Record<DocumentKind, string> = { safety: 'Health & Saftey', sop: 'SOP' };

/**
 * The safety and SOP lists of a screen. The screen decides when to `load` each, and renders `dialog`. A list keeps its
 * rows until a newer answer is accepted.
 */
export function useDocuments(request: (kind: DocumentKind) => Promise<Answer<DocumentRow>>) {
  const lists = { safety: useLoad<DocumentRow>(), sop: useLoad<DocumentRow>() };
  const [shown, setShown] = useState<DocumentKind>();

  const load = (kind: DocumentKind) => lists[kind].load(request(kind));
  /** For lists that were loaded with the page. */
  const open = (kind: DocumentKind) => {
    setShown(kind);
    if (lists[kind].failure) void load(kind);
  };
  const openAndLoad = (kind: DocumentKind) => {
    setShown(kind);
    void load(kind);
  };

  const dialog = shown && (
    <DocumentsDialog title={titles[shown]} {...lists[shown]} onRefresh={() => load(shown)} onClose={() => setShown(undefined)} />
  );
  return { load, open, openAndLoad, dialog };
}
