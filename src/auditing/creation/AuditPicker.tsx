import { refuse } from '@/shell/dialogs';
import { LookupField } from '@/shell/lookups/LookupField';
import { cdispatch, useFields } from '@/shell/store';
import type { Id } from '@/shell/store/records';
import type { AuditPickRow } from '@/shell/store/rows/auditing';

import { recordIn } from '../recordIn';
import { currentDraft, preparePicker } from './draft';
import { loadPickerRows } from './pickerRequests';
import { pickers, type PickerKey } from './pickers';

async function preloadSubCategories() {
  const draft = currentDraft();
  const answer = await loadPickerRows('subCategory', draft);
  if (answer.ok && currentDraft().category === draft.category) cdispatch({ type: pickers.subCategory.listField, payload: answer.rows });
}

/** One pick list of the new audit. The chosen row and the list's last rows are kept in the store. */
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
    if (picker === 'category') void preloadSubCategories();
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
      ask={(_page, search) => loadPickerRows(picker, currentDraft(), search)}
      onAnswer={(answer) => answer.ok && cdispatch({ type: listField, payload: answer.rows })}
      onOpen={open}
      onChoose={choose}
    />
  );
}
