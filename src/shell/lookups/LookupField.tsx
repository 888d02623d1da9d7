import type { PagedRow } from '../hooks/pages';
import { IconButton } from '../widgets/IconButton';
import { LookupSheet, type LookupSheetProps } from './LookupSheet';
import { PickField, type PickFieldProps } from './PickField';

type FieldProps = Pick<PickFieldProps, 'name' | 'label' | 'required' | 'value' | 'placeholder' | 'icon' | 'disabled' | 'error'>;

type Props<Row> = Omit<LookupSheetProps<Row>, 'onClose'> &
  FieldProps & {
    /** Called before the sheet opens. Returning false keeps it closed. */
    onOpen?(): boolean | void;
    /** Adds a clear button while the field has a value. */
    onClear?(): void;
  };

/** A field that opens its own `LookupSheet`. */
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
  ...sheet
}: Props<Row>) {
  const canClear = onClear && Boolean(value) && !disabled;
  return (
    <PickField
      name={name}
      label={label}
      required={required}
      value={value}
      placeholder={placeholder}
      icon={icon}
      disabled={disabled}
      error={error}
      onPress={onOpen}
      after={canClear && <IconButton icon={{ name: 'close' }} label={`Clear ${sheet.title.trim()}`} onPress={onClear} />}
      sheet={(close) => <LookupSheet {...sheet} onClose={close} />}
    />
  );
}
