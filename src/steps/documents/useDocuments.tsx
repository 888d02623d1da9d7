import { useState } from 'react';

import { failureText } from '@/shell/dialogs';
import type { Answer } from '@/shell/service';

import { DocumentsDialog, type DocumentRow } from './DocumentsDialog';

export type DocumentKind = 'safety' | 'sop';
type List = { rows: readonly DocumentRow[]; loading?: boolean; failure?: string };

const titles: Record<DocumentKind, string> = { safety: 'Health & Saftey', sop: 'SOP' };

/**
 * The safety and SOP lists of a screen. The screen decides when to `load` each, and renders `dialog`. A list keeps its
 * rows until a newer answer is accepted.
 */
export function useDocuments(request: (kind: DocumentKind) => Promise<Answer<DocumentRow>>) {
  const [lists, setLists] = useState<Record<DocumentKind, List>>({ safety: { rows: [] }, sop: { rows: [] } });
  const [shown, setShown] = useState<DocumentKind>();

  const load = async (kind: DocumentKind) => {
    setLists((held) => ({ ...held, [kind]: { rows: held[kind].rows, loading: true } }));
    const answer = await request(kind);
    setLists((held) => ({ ...held, [kind]: answer.ok ? { rows: answer.rows } : { rows: held[kind].rows, failure: failureText(answer) } }));
  };

  const open = (kind: DocumentKind) => {
    setShown(kind);
    if (lists[kind].failure) void load(kind);
  };

  const dialog = shown && (
    <DocumentsDialog title={titles[shown]} {...lists[shown]} onRefresh={() => load(shown)} onClose={() => setShown(undefined)} />
  );
  return { load, open, dialog };
}
