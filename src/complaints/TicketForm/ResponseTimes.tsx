/*
 * Shows a tappable row that opens a sheet with the three deadlines of a ticket. It only displays
 * the times it is given and keeps nothing but whether the sheet is open, so a change to the
 * ticket's times shows on the next render.
 */
import { useState } from 'react';
import { Pressable, StyleSheet } from 'react-native';

import { moderatescale } from '@/shell/theme/scaling';
import { AppText } from '@/shell/widgets/AppText';
import { Icon } from '@/shell/widgets/Icon';
import { Sheet } from '@/shell/widgets/Sheet';
import { SheetBody } from '@/shell/widgets/SheetBody';
import { ValueLine } from '@/shell/widgets/ValueLine';

import type { Times } from './ticket';

/** A row that opens the ticket's SLA deadlines. */
export function ResponseTimes({ times }: { times: Times }) {
  // The sheet is mounted only while this is true, and its own `onClose` must set it back to false,
  // or it couldn't be closed.
  const [isOpen, setIsOpen] = useState(false);
  return (
    <>
      <Pressable role="button" accessibilityLabel="View Response Time" onPress={() => setIsOpen(true)} style={styles.row}>
        <AppText kind="tile" color="blue">
          View Response Time
        </AppText>
        <Icon font="material" name="add-circle" />
      </Pressable>
      {isOpen && (
        <Sheet title="Times :" onClose={() => setIsOpen(false)}>
          <SheetBody>
            <ValueLine label="ResponseByTimes:  " value={times.ResponseByTimes} />
            <ValueLine label="AnalysedByTimes:  " value={times.AnalysedByTimes} />
            <ValueLine label="FixedByTimes:   " value={times.FixedByTimes} />
          </SheetBody>
        </Sheet>
      )}
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: moderatescale(44) },
});
