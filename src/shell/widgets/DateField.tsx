import { format } from 'date-fns/format';
import { useState } from 'react';
import { View } from 'react-native';

import { PickField } from '../lookups/PickField';
import { dayPattern } from '../service/dates';
import { DateSheet } from './DateSheet';
import { IconButton } from './IconButton';

type Props = {
  /** The field's name in `refuse`. */
  name?: string;
  label: string;
  value?: Date;
  onChange(date: Date): void;
  /** Shows a button that clears the date. */
  onClear?(): void;
  minimum?: Date;
  maximum?: Date;
  /** Asks for the time of day after the day. */
  time?: boolean;
  placeholder?: string;
  disabled?: boolean;
  error?: string;
};

export function DateField({ label, value, onChange, onClear, minimum, maximum, time, placeholder = 'Select Date', ...field }: Props) {
  const [open, setOpen] = useState(false);
  return (
    <View>
      <PickField
        {...field}
        label={label}
        value={value && format(value, time ? `${dayPattern} HH:mm` : dayPattern)}
        placeholder={placeholder}
        icon={{ name: 'calendar-month' }}
        open={open}
        onPress={() => setOpen(true)}
        after={
          (value || field.error) && onClear && <IconButton icon={{ name: 'close' }} label={`Clear ${label}`.trim()} onPress={onClear} />
        }
      />
      {open && (
        <DateSheet
          title={label || placeholder}
          value={value}
          minimum={minimum}
          maximum={maximum}
          time={time}
          onChoose={(date) => {
            setOpen(false);
            onChange(date);
          }}
          onClose={() => setOpen(false)}
        />
      )}
    </View>
  );
}
