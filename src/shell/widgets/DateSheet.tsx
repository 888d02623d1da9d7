import { startOfDay } from 'date-fns/startOfDay';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { ThemeProvider } from 'react-native-paper';
import { Calendar, enGB, registerTranslation, TimePicker } from 'react-native-paper-dates';

import { ink, space, type } from '../theme/look';
import { paperTheme } from '../theme/paperTheme';
import { ActionBar } from './ActionBar';
import { Button } from './Button';
import { Sheet } from './Sheet';
import { SheetBody } from './SheetBody';

registerTranslation('en-GB', { ...enGB, previous: 'Previous month', next: 'Next month' });

type Props = {
  title: string;
  value?: Date;
  minimum?: Date;
  /** Asks for the time of day after the day. */
  time?: boolean;
  onChoose(date: Date): void;
  onClose(): void;
};

/** A calendar, followed by a time picker if `time` is set. It calls `onClose` after a choice too. */
export function DateSheet({ title, value, minimum, time = false, onChoose, onClose }: Props) {
  const [date, setDate] = useState(value);
  const [step, setStep] = useState<'day' | 'time'>('day');
  const [hand, setHand] = useState<'hours' | 'minutes'>('hours');

  const takeDay = ({ date: day }: { date?: Date }) => {
    if (!day) return;
    const clock = date ?? new Date();
    setDate(time ? new Date(day.getFullYear(), day.getMonth(), day.getDate(), clock.getHours(), clock.getMinutes()) : startOfDay(day));
  };
  const takeTime = ({ hours, minutes, focused }: { hours: number; minutes: number; focused?: 'hours' | 'minutes' }) => {
    if (focused) setHand(focused);
    if (date) setDate(new Date(date.getFullYear(), date.getMonth(), date.getDate(), hours, minutes));
  };
  const goOn = () => {
    if (time && step === 'day') setStep('time');
    else if (date) {
      onClose();
      onChoose(date);
    }
  };

  return (
    <Sheet
      title={title}
      onClose={onClose}
      footer={
        <ActionBar>
          <Button title="Cancel" kind="neutral" onPress={onClose} />
          <Button title="Ok" disabled={!date} onPress={goOn} />
        </ActionBar>
      }
    >
      {step === 'day' ? (
        // On the web, `public/index.html` enlarges the month buttons under this id, and lets it scroll in a low window.
        <View id="calendar" style={styles.calendar}>
          <ThemeProvider theme={calendarTheme}>
            <Calendar
              mode="single"
              locale="en-GB"
              date={date}
              startWeekOnMonday
              startYear={Math.min(firstYear, value?.getFullYear() ?? firstYear)}
              endYear={firstYear + 99}
              validRange={{ startDate: minimum }}
              onChange={takeDay}
            />
          </ThemeProvider>
        </View>
      ) : (
        <SheetBody>
          <View style={styles.clock}>
            <TimePicker
              locale="en-GB"
              inputType="picker"
              use24HourClock
              focused={hand}
              hours={date?.getHours() ?? 0}
              minutes={date?.getMinutes() ?? 0}
              onFocusInput={setHand}
              onChange={takeTime}
            />
          </View>
        </SheetBody>
      )}
    </Sheet>
  );
}

const { fonts, colors } = paperTheme;
const calendarTheme = {
  ...paperTheme,
  fonts: { ...fonts, bodySmall: { ...fonts.bodySmall, ...type.input }, titleSmall: { ...fonts.titleSmall, ...type.strong } },
  // The calendar renders the month name with reduced opacity.
  colors: { ...colors, onSurfaceVariant: ink.text },
};
/** Close enough to the current year for the year list to open at it. */
const firstYear = 2000;

const styles = StyleSheet.create({
  // The calendar fills its container: six weeks plus the month and weekday headers.
  calendar: { height: 436, flexShrink: 1, marginHorizontal: space.part },
  clock: { alignItems: 'center' },
});
