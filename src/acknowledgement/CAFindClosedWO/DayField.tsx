/*
 * Shows a chosen day as text in a field and opens a calendar sheet to pick another. The choice
 * belongs to the parent: it comes in as `value` and a new day goes out through `onChoose`, which
 * may turn it down.
 */
import { format } from 'date-fns/format';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { PickField } from '@/shell/lookups/PickField';
import { dayPattern } from '@/shell/service/dates';
import { DateSheet } from '@/shell/widgets/DateSheet';

type Props = { name: string; label: string; value: Date | undefined; onChoose(day: Date): void };

/** A half-width date field. Its calendar always opens on the day on which the screen was opened. */
export function DayField({ name, label, value, onChoose }: Props) {
  // The function runs once, on mount, so later renders keep the same date.
  const [openedAt] = useState(() => new Date());
  return (
    <View style={styles.half}>
      <PickField
        name={name}
        label={label}
        value={value && format(value, dayPattern)}
        placeholder=""
        endIcon={{ name: 'calendar-month' }}
        sheet={(close) => <DateSheet title={label} value={openedAt} onChoose={onChoose} onClose={close} />}
      />
    </View>
  );
}

/**
 * Two of these in a row get equal halves.
 */
const styles = StyleSheet.create({ half: { flex: 1 } });
