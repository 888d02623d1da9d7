import { useState } from 'react';

import { LookupField } from '@/shell/lookups/LookupField';
import { commonSelect, likePattern, type Answer } from '@/shell/service';
import { cleanText } from '@/shell/service/cleanText';
import { cdispatch, getState, useFields, useWatch } from '@/shell/store';
import type { Id } from '@/shell/store/records';
import type { PickListRow } from '@/shell/store/rows/pickLists';

import type { PickList } from './lists';
import { acceptsTypedText, isMandatory, pickListValue } from './rules';

function LoadPickList(list: PickList, search = ''): Promise<Answer<PickListRow>> {
  const state = getState();
  const slots = { p1: state.SelectedCCmComplaint[0]?.ComplaintIDPK ?? '0', ...list.slots?.(state), p6: likePattern(search) };
  return commonSelect(list.kind, slots, { size: 100 });
}

/** A breakdown pick list. Where the site settings allow it, the search text itself can be the value. */
export function PickListField({ list }: { list: PickList }) {
  const { pickedField, typedField } = list;
  const state = useFields(pickedField, typedField, 'SelectedCCmComplaint', 'SiteSettingListedDatas');
  const wording = isMandatory(list, state.SiteSettingListedDatas) ? 'mandatory' : 'optional';
  const isFreeText = acceptsTypedText(list, state.SiteSettingListedDatas);
  const [cache, setCache] = useState<{ filters?: string; rows: readonly PickListRow[] }>({ rows: [] });
  const currentFilters = () => JSON.stringify(list.slots?.(getState()));

  const loadAll = async () => {
    const filters = currentFilters();
    const answer = await LoadPickList(list);
    // The sheet may be open by now, after another choice on the page.
    if (answer.ok && filters === currentFilters()) setCache({ filters, rows: answer.rows });
    return answer;
  };
  /** Another choice on the page may have changed what this list holds. */
  const dropOutdatedRows = () => {
    if (cache.filters !== currentFilters()) setCache({ rows: [] });
  };
  // Loaded with the page too, so that the sheet has rows at once on a poor connection.
  useWatch([], loadAll);

  const pick = (...rows: PickListRow[]) => cdispatch({ type: pickedField, payload: rows });

  return (
    <LookupField<PickListRow>
      name={list.kind}
      label={list.label[wording]}
      value={pickListValue(list, state)}
      placeholder={list.placeholder[wording]}
      icon={list.icon}
      title={list.sheetTitle}
      ask={(_page, search) => (search ? LoadPickList(list, search) : loadAll())}
      cachedRows={cache.rows}
      onOpen={dropOutdatedRows}
      idColumn={list.idColumn}
      nameColumn={list.nameColumn}
      chosen={state[pickedField][0]?.[list.idColumn] as Id | undefined}
      onChoose={pick}
      search="service"
      onSearchChange={isFreeText ? (text) => cdispatch({ type: typedField, payload: text }) : undefined}
      freeText={
        isFreeText
          ? {
              icon: { name: 'send' },
              label: 'Use the typed text',
              onlyWithoutRows: true,
              cleaning: list.cleaned ? cleanText : undefined,
              onTake: () => pick(),
            }
          : undefined
      }
    />
  );
}
