import { refuse } from '@/shell/dialogs';
import { LookupField } from '@/shell/lookups/LookupField';
import { cdispatch, useFields } from '@/shell/store';
import type { Id } from '@/shell/store/records';
import type { AuditPickRow } from '@/shell/store/rows/auditing';

import { recordIn } from '../recordIn';
import { currentDraft, preparePicker } from './draft';
import { loadPickerRows } from './pickerRequests';
import { pickers, type PickerKey } from './pickers';

/** Caches the whole list, unless a choice that it depends on has changed since the request. */
async function loadRows(picker: PickerKey, search?: string) {
  const { listField, needs = [] } = pickers[picker];
  const draft = currentDraft();
  const answer = await loadPickerRows(picker, draft, search);
  const isCurrent = needs.every((needed) => currentDraft()[needed] === draft[needed]);
  if (answer.ok && !search && isCurrent) cdispatch({ type: listField, payload: answer.rows });
  return answer;
}

/** One pick list of the new audit. The chosen row and the cached list are kept in the store. */
export function AuditPicker({ picker, optional = false }: { picker: PickerKey; optional?: boolean }) {
  const { label, placeholder, listField, choiceField, idColumn, nameColumn } = pickers[picker];
  const chosen = recordIn<AuditPickRow>(useFields(choiceField)[choiceField]);
  const cachedRows = useFields(listField)[listField];

  const open = () => {
    const refusal = preparePicker(picker);
    return !refusal || !refuse(refusal);
  };
  const choose = (row: AuditPickRow) => {
    cdispatch({ type: choiceField, payload: row });
    if (picker === 'category') void loadRows('subCategory');
  };

  return (
    <LookupField<AuditPickRow>
      name={picker}
      label={label}
      required={!optional}
      placeholder={placeholder}
      value={chosen && String(chosen[nameColumn] ?? '')}
      title={picker.toLocaleUpperCase()}
      idColumn={idColumn}
      nameColumn={nameColumn}
      chosen={chosen?.[idColumn] as Id | undefined}
      search="service"
      emptyPicture="none"
      cachedRows={cachedRows}
      ask={(_page, search) => loadRows(picker, search)}
      onOpen={open}
      onChoose={choose}
    />
  );
}
