/*
 * Fills the choices of a material request's five required fields. A table pairs every field with
 * the list to ask for, the columns to read and the texts to show, and the hook walks that table in
 * order and keeps the answers by field. A field without an entry in `options` counts as not
 * loaded, which is how a repeated `load` knows what is left.
 */
import { useState } from 'react';

import { failureText } from '@/shell/dialogs';
import { useBusy } from '@/shell/hooks/useBusy';
import { useWatch } from '@/shell/store';
import type { Id } from '@/shell/store/records';

import { LoadRequestLookup } from '../requests';
import type { Choices } from './records';

/**
 * `kind` names the list in the request, while `id` and `name` are columns of the answer's rows.
 * They can differ: the cost account asks for FinLedgerID1PK but reads its ids from FinLedgerIDPK.
 */
type Lookup = { field: keyof Choices; kind: string; id: string; name: string; label: string; placeholder: string; missing: string };

// prettier-ignore
export const requestLookups: readonly Lookup[] = [
  { field: 'department', kind: 'DepartmentIDPK', id: 'DepartmentIDPK', name: 'DepartmentName',
    label: 'Department *', placeholder: 'Select Department *', missing: 'Please select the Department' },
  { field: 'chargeLedger', kind: 'FinLedgerIDPK', id: 'FinLedgerIDPK', name: 'LedgerName',
    label: 'Charge A/C *', placeholder: 'Select Charge A/C *', missing: 'Please select the Charge A/C' },
  { field: 'costLedger', kind: 'FinLedgerID1PK', id: 'FinLedgerIDPK', name: 'LedgerName',
    label: 'Cost A/C *', placeholder: 'Select Cost A/C *', missing: 'Please select the Cost A/C' },
  { field: 'category', kind: 'MatJobIDPK', id: 'MatJobIDPK', name: 'JobGOName',
    label: 'Category *', placeholder: 'Select Category *', missing: 'Please select the Category' },
  { field: 'store', kind: 'ProStoreIDPK', id: 'ProStoreIDPK', name: 'ProStoreName',
    label: 'Select Store *', placeholder: 'Select Store *', missing: 'Please select the Store' },
];

export type Option = { id: Id; name: string };

/** Loads the five lists one after the other. `load` asks again for those that are still missing. */
export function useRequestLookups() {
  const [options, setOptions] = useState<Partial<Record<keyof Choices, readonly Option[]>>>({});
  const [failure, setFailure] = useState<string>();
  const [loading, run] = useBusy();

  const load = () =>
    run(async () => {
      setFailure(undefined);
      // A list that came back empty is still an array and so counts as loaded; `load` doesn't ask
      // for it again.
      for (const { field, kind, id, name } of requestLookups.filter((lookup) => !options[lookup.field])) {
        const answer = await LoadRequestLookup(kind);
        // For a ledger, a row with FinLedgerIDPK 4 and LedgerName null becomes { id: 4, name: ''
        // }.
        const rows = answer.rows.map((row) => ({ id: row[id] as Id, name: String(row[name] ?? '') }));
        // `options` keeps the value it had when the loop began, so the update builds on `held`;
        // spreading `options` would drop the lists stored earlier in the same run.
        if (answer.ok) setOptions((held) => ({ ...held, [field]: rows }));
        else setFailure(failureText(answer));
        // With no answer at all, the remaining lists aren't asked for. After any other failure the
        // loop goes on, and the message stays even if later lists succeed.
        if (answer.outcome === 'none') return;
      }
    });
  useWatch([], load);

  return { options, loading, failure, load };
}
