import { LookupField } from '@/shell/lookups/LookupField';
import type { Id } from '@/shell/store/records';

import { lookups } from './lookups';
import type { ChoiceName } from './ticket';
import type { TicketForm } from './useTicketForm';

type Props = {
  form: TicketForm;
  name: ChoiceName;
  label: string;
  placeholder?: string;
  title?: string;
  /** By default the label appears with the value; until then the placeholder names the field. */
  showsLabel?: boolean;
  /** Offers a tick that takes the search text as the value. */
  acceptsText?: boolean;
};

export function TicketField({ form, name, label, placeholder = `Select ${label}`, title, showsLabel, acceptsText = false }: Props) {
  const choice = form.ticket[name];
  const { column } = lookups[name];
  const hasLabel = showsLabel ?? choice.name !== '';
  const isLocked = form.isLocked(name);
  const takeText = (text: string) => form.change({ [name]: { id: '', name: text } });
  return (
    <LookupField
      name={name}
      label={hasLabel ? label : ''}
      // A prefilled column without a value stays blank under its label.
      placeholder={isLocked && hasLabel && choice.name !== '' ? '' : placeholder}
      value={String(choice.name ?? '')}
      disabled={isLocked}
      onClear={() => form.clear(name)}
      title={title ?? lookups[name].title}
      ask={(_page, search) => form.loadList(name, search)}
      onAnswer={({ ok }) => ok && form.onListLoaded(name)}
      idColumn={`${column}IDPK`}
      nameColumn={`${column}Name`}
      codeColumn={name === 'spot' ? 'SpotCode' : undefined}
      chosen={choice.id as Id}
      onChoose={(row) => void form.pick(name, row)}
      search={name === 'complaintType' ? 'none' : 'service'}
      searchPlaceholder="Search..."
      emptyPicture="none"
      freeText={acceptsText ? { icon: { name: 'check-bold' }, label: 'Use typed text', onTake: takeText } : undefined}
    />
  );
}
