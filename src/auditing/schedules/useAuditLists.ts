import { useRef, useState } from 'react';

import { readStored } from '@/platform/storage';
import { failureText } from '@/shell/dialogs';
import { useIsMounted } from '@/shell/hooks/useIsMounted';
import { likePattern } from '@/shell/service';
import { cdispatch, useFields } from '@/shell/store';
import type { Field } from '@/shell/store/reducer';
import { resetFields } from '@/shell/store/resetFields';
import type { AuditRow } from '@/shell/store/rows/auditing';

import { selectAudits } from '../selectAudits';

type ListField = Extract<Field, `FAAllSchedule${'Current' | 'Upcoming'}${string}` | `FAAssign${string}`>;

/** A list of audits: its query kind, and the store field that keeps its rows between visits. */
export type AuditList = { kind: string; field: ListField };

/** The rows of the given lists. For each list only the answer to its latest request counts. */
export function useAuditLists(lists: readonly AuditList[]) {
  const rows = useFields(...lists.map(({ field }) => field));
  const [failures, setFailures] = useState<Partial<Record<ListField, string>>>({});
  const [searches, setSearches] = useState<Partial<Record<ListField, string>>>({});
  const latest = useRef(new Map<ListField, object>());
  const isMounted = useIsMounted();

  const load = async ({ kind, field }: AuditList, search = '') => {
    const request = {};
    latest.current.set(field, request);
    setFailures((known) => ({ ...known, [field]: undefined }));
    const answer = await selectAudits<AuditRow>(kind, { p1: await readStored('EmployeeID'), p6: likePattern(search) }, { size: 500 });
    if (latest.current.get(field) !== request || !isMounted()) return;
    if (!answer.ok) return setFailures((known) => ({ ...known, [field]: failureText(answer) }));
    cdispatch({ type: field, payload: answer.rows });
    setSearches((known) => ({ ...known, [field]: search }));
  };

  return {
    load,
    rowsOf: ({ field }: AuditList) => rows[field],
    /** The search text that the list's rows answer. */
    searchOf: ({ field }: AuditList) => searches[field] ?? '',
    isLoading: ({ field }: AuditList) => rows[field].length === 0 && searches[field] === undefined && failures[field] === undefined,
    failureOf: ({ field }: AuditList) => failures[field],
    tabTitle: (name: string, { field }: AuditList) =>
      failures[field] && rows[field].length === 0 ? name : `${name} (${rows[field][0]?.TotalCount ?? 0})`,
  };
}

/**
 * Empties the cached lists from which an audit can be started. An outdated row would start a parked audit as a new one,
 * and so overwrite its remarks and start time.
 */
export const resetCurrentLists = () =>
  resetFields(['FAAllScheduleCurrent', 'FAAllScheduleCurrentAssignedToMeData', 'FAAssignCurrentWoData', 'FAAssignPendingWoData']);
