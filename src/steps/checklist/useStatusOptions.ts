import { useState } from 'react';

import { failureText } from '@/shell/dialogs';
import { useLatestRequest } from '@/shell/hooks/useLatestRequest';
import type { Answer } from '@/shell/service';
import type { Id } from '@/shell/store/records';
import type { ChecklistRow } from '@/shell/store/rows/checklist';

import type { StatusOption } from './line';
import { reportNoChecklist } from './useChecklist';

type Options = { request(): Promise<Answer<ChecklistRow>>; idColumn: string; nameColumn: string; onEmpty?(): void };

export type StatusOptions = { rows: readonly StatusOption[]; loading?: boolean; failure?: string; load(): void };

/** The statuses that the checkpoint dialog offers. Those of the last answer stay while they are loaded again. */
export function useStatusOptions({ request, idColumn, nameColumn, onEmpty = reportNoChecklist }: Options): StatusOptions {
  const [state, setState] = useState<Omit<StatusOptions, 'load'>>({ rows: [] });
  const startRequest = useLatestRequest();

  const load = async () => {
    const isLatest = startRequest();
    setState(({ rows }) => ({ rows, loading: rows.length === 0 }));
    const answer = await request();
    if (!isLatest()) return;
    const found = answer.rows.map((row) => ({ id: row[idColumn] as Id, name: String(row[nameColumn] ?? '') }));
    if (answer.ok && found.length > 0) return setState({ rows: found });
    setState(({ rows }) => ({ rows, failure: answer.ok || rows.length > 0 ? undefined : failureText(answer) }));
    if (answer.ok) onEmpty();
  };

  return { ...state, load: () => void load() };
}
