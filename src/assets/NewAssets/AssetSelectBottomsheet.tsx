/*
 * Shows a lookup sheet for one kind of master data and dispatches the picked row as two store
 * fields, a name and an id. The kind, such as `MakeIDPK`, is both the query and the row's id
 * column; the subject cut from it gives the name column and the store fields.
 */
import { alert } from '@/shell/dialogs';
import type { PagedRow } from '@/shell/hooks/pages';
import { LookupSheet } from '@/shell/lookups/LookupSheet';
import { cdispatch, useFields } from '@/shell/store';
import type { Id } from '@/shell/store/records';

import { idFields, LoadMasterData, subjectOf, type MasterDataKind } from './masterData';

type Props = { showsheet: boolean; DetailIdpk: MasterDataKind | undefined; callbottomsheet(): void };

/** Picks one master-data value of the new asset and writes it to the store. Each opening loads its list afresh. */
export function AssetSelectBottomsheet({ showsheet, DetailIdpk: kind, callbottomsheet }: Props) {
  const ids = useFields(...idFields);
  // Comes after the store hook, because React needs the same hooks on each render.
  if (!showsheet || !kind) return null;
  const subject = subjectOf(kind);

  const choose = (row: PagedRow) => {
    cdispatch({ type: `${subject}Name`, payload: String(row[`${subject}Name`] ?? '') });
    // For `MakeIDPK` the row's `MakeIDPK` is stored as `MakeID`, next to the `MakeName` dispatched
    // above.
    cdispatch({ type: `${subject}ID`, payload: row[kind] as Id });
  };

  return (
    <LookupSheet
      title={` Select ${subject}`}
      subtitle={(found) => `Total : ${found}`}
      search="service"
      searchPlaceholder={`Search  ${subject}`}
      ask={(_page, search) => LoadMasterData(kind, search)}
      onAnswer={({ outcome }) => outcome === 'refused' && void alert('something not found code')}
      idColumn={kind}
      nameColumn={`${subject}Name`}
      chosen={ids[`${subject}ID`]}
      onChoose={choose}
      onClose={callbottomsheet}
    />
  );
}
