import { format } from 'date-fns';
import { useState } from 'react';
import { View } from 'react-native';
import { DatePickerModal, enGB, registerTranslation, TimePickerModal } from 'react-native-paper-dates';

import { useBackKey } from '../dialogs/backKey';
import { IconButton } from './IconButton';
import { PickField } from './PickField';

registerTranslation('en-GB', enGB);

type Props = {
  label: string;
  value?: Date;
  onChange(date: Date): void;
  /** Makes the date one that can be taken away again. */
  onClear?(): void;
  minimum?: Date;
  maximum?: Date;
  /** Asks for the time of day after the day. */
  time?: boolean;
  placeholder?: string;
  disabled?: boolean;
  error?: string;
};

export function DateField({
  label,
  value,
  onChange,
  onClear,
  minimum,
  maximum,
  time = false,
  placeholder = 'Select Date',
  ...field
}: Props) {
  const [asked, setAsked] = useState<'day' | 'time'>();
  const [day, setDay] = useState<Date>();
  const close = () => setAsked(undefined);

  const takeDay = ({ date = value }: { date?: Date }) => {
    if (!date) return close();
    setDay(date);
    if (time) return setAsked('time');
    close();
    onChange(date);
  };
  const takeTime = ({ hours, minutes }: { hours: number; minutes: number }) => {
    close();
    if (day) onChange(new Date(day.getFullYear(), day.getMonth(), day.getDate(), hours, minutes));
  };
  return (
    <View>
      <PickField
        {...field}
        label={label}
        value={value && format(value, time ? 'dd-MM-yyyy HH:mm' : 'dd-MM-yyyy')}
        placeholder={placeholder}
        icon={{ name: 'calendar-month' }}
        open={asked !== undefined}
        onPress={() => setAsked('day')}
        after={value && onClear && <IconButton icon={{ name: 'close' }} label={`Clear ${label}`.trim()} onPress={onClear} />}
      />
      {asked && <HoldBackKey onBackKey={close} />}
      <DatePickerModal
        mode="single"
        locale="en-GB"
        label={label}
        visible={asked === 'day'}
        date={value}
        validRange={{ startDate: minimum, endDate: maximum }}
        onConfirm={takeDay}
        onDismiss={close}
      />
      {time && (
        <TimePickerModal
          locale="en-GB"
          use24HourClock
          visible={asked === 'time'}
          hours={value?.getHours()}
          minutes={value?.getMinutes()}
          onConfirm={takeTime}
          onDismiss={close}
        />
      )}
    </View>
  );
}

/** The pickers close by themselves on the back key; what lies below must not hear it too. */
function HoldBackKey({ onBackKey }: { onBackKey(): void }) {
  useBackKey(onBackKey);
  return null;
}
