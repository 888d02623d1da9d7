/*
 * Renders one lookup field of the incident form and loads its rows from the registry, narrowed by
 * what the other pickers hold. Everything that differs between the pickers comes from the
 * `pickers` table, apart from the search mode and the spot's code column. The choices belong to
 * the form; this component keeps only the last rows it loaded.
 */
import { useState } from 'react';

import type { PagedRow } from '@/shell/hooks/pages';
import { LookupField } from '@/shell/lookups/LookupField';
import type { Id } from '@/shell/store/records';

import { selectFromRegistry } from '../requests';
import { pickers, type Choices, type PickerName } from './form';

type Props = {
  name: PickerName;
  choices: Choices;
  disabled: boolean;
  onPick(choice: Choices[PickerName]): void;
  onClear(): void;
};

/**
 * The keys are the registry's column names without their suffix. A picker without a choice has the
 * id '', which selectFromRegistry sends as null.
 */
const filtersOf = ({ type, contract, location, building, floor, spot }: Choices) => ({
  IncidentTypeID: type.id,
  ContractID: contract.id,
  LocalityID: location.id,
  BuildingID: building.id,
  FloorID: floor.id,
  SpotID: spot.id,
});

export function IncidentPicker({ name, choices, disabled, onPick, onClear }: Props) {
  const { label, title = label, column, parent } = pickers[name];
  const choice = choices[name];
  // Undefined means that the picker has no parent, and '' that its parent has no choice yet. Only
  // the second case empties the list.
  const parentId = parent && choices[parent].id;
  // The last rows are shown while the list loads again, unless they belong to another parent.
  const [cache, setCache] = useState<{ parentId: Id | undefined; rows: readonly PagedRow[] }>();

  // Without a chosen parent the rows are dropped, since they would not be limited to one place.
  // Only a successful answer without search text is cached, so a narrowed list never stands in for
  // the full one.
  const LoadIncidentLookup = async (search = '') => {
    const answer = await selectFromRegistry<PagedRow>(`${column}IDPK`, { size: 10, search, filters: filtersOf(choices) });
    const rows = parentId === '' ? [] : answer.rows;
    if (answer.ok && search === '') setCache({ parentId, rows });
    return { ...answer, rows };
  };

  // Cached rows count only for the parent they were loaded under. If floors were loaded for
  // building 7 and building 9 is chosen, the ids differ and the field gets no cached rows.
  return (
    <LookupField
      name={name}
      label={choice.id === '' ? '' : `${label} *`}
      placeholder={`Select ${label} *`}
      value={choice.name}
      disabled={disabled}
      onClear={onClear}
      title={title}
      search={name === 'type' ? 'none' : 'service'}
      searchPlaceholder="Search..."
      emptyPicture="none"
      ask={(_page, search) => LoadIncidentLookup(search)}
      cachedRows={cache?.parentId === parentId ? cache?.rows : undefined}
      idColumn={`${column}IDPK`}
      nameColumn={`${column}Name`}
      codeColumn={name === 'spot' ? 'SpotCode' : undefined}
      chosen={choice.id}
      onChoose={(row) => onPick({ id: row[`${column}IDPK`] as Id, name: String(row[`${column}Name`] ?? '') })}
    />
  );
}
