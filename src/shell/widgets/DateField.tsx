/*
 * Joins a `PickField`, which shows the formatted date, to a `DateSheet`, which picks a new one.
 * The sheet keeps its own draft, so `onChange` runs only once the choice is confirmed.
 */
import { format } from 'date-fns/format';

import { PickField, type PickFieldProps } from '../lookups/PickField';
import { dayPattern } from '../service/dates';
import { DateSheet } from './DateSheet';
import { IconButton } from './IconButton';

type Props = Pick<PickFieldProps, 'name' | 'label' | 'disabled' | 'error'> & {
  value?: Date;
  onChange(date: Date): void;
  /** Shows a button that clears the date. */
  onClear?(): void;
  /** Asks for the time of day after the day. */
  time?: boolean;
  /**
   * Also the sheet's title when the label is empty.
   */
  placeholder?: string;
};

/**
 * With `onClear`, the clear button appears for an error too, even without a value.
 */
export const DateField = ({ label, value, onChange, onClear, time, placeholder = 'Select Date', ...field }: Props) => (
  <PickField
    {...field}
    label={label}
    value={value && format(value, time ? `${dayPattern} HH:mm` : dayPattern)}
    placeholder={placeholder}
    icon={{ name: 'calendar-month' }}
    after={(value || field.error) && onClear && <IconButton icon={{ name: 'close' }} label={`Clear ${label}`.trim()} onPress={onClear} />}
    sheet={(close) => <DateSheet title={label || placeholder} value={value} time={time} onChoose={onChange} onClose={close} />}
  />
);
