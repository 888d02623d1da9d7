import { useState } from 'react';
import { Keyboard } from 'react-native';

import type { PagedRow } from '../hooks/pages';
import type { Glyph } from '../widgets/Icon';
import { IconButton } from '../widgets/IconButton';
import { LookupSheet, type LookupSheetProps } from './LookupSheet';
import { PickField } from './PickField';

type Props<Row> = Omit<LookupSheetProps<Row>, 'onClose'> & {
  /** The field's name in `refuse`. */
  name?: string;
  label: string;
  required?: boolean;
  /** The name of the current choice; empty while there is none. */
  value: string | null | undefined;
  placeholder: string;
  icon?: Glyph;
  disabled?: boolean;
  error?: string;
  /** Called before the sheet opens. Returning false keeps it closed. */
  onOpen?(): boolean | void;
  /** Adds a clear button while the field has a value. */
  onClear?(): void;
};

/** A field that opens its own `LookupSheet`, and closes it after a choice. */
export function LookupField<Row extends PagedRow>({
  name,
  label,
  required,
  value,
  placeholder,
  icon,
  disabled = false,
  error,
  onOpen,
  onClear,
  onChoose,
  freeText,
  ...sheet
}: Props<Row>) {
  const [isOpen, setIsOpen] = useState(false);

  const open = () => {
    Keyboard.dismiss();
    if (onOpen?.() !== false) setIsOpen(true);
  };
  const closeAnd =
    <Value,>(take: (value: Value) => void) =>
    (taken: Value) => {
      setIsOpen(false);
      take(taken);
    };
  const canClear = onClear && Boolean(value) && !disabled;

  return (
    <>
      <PickField
        name={name}
        label={label}
        required={required}
        value={value}
        placeholder={placeholder}
        icon={icon}
        disabled={disabled}
        error={error}
        open={isOpen}
        onPress={open}
        after={canClear && <IconButton icon={{ name: 'close' }} label={`Clear ${sheet.title.trim()}`} onPress={onClear} />}
      />
      {isOpen && (
        <LookupSheet
          {...sheet}
          onChoose={closeAnd(onChoose)}
          freeText={freeText && { ...freeText, onTake: closeAnd(freeText.onTake) }}
          onClose={() => setIsOpen(false)}
        />
      )}
    </>
  );
}
