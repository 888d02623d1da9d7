/*
 * Lists the check points of a job, each with a button that reads it aloud and a switch. The rows
 * and their state belong to `useWashroomChecklist`; a tap passes the row's position to
 * `toggleSwitch`, and the changed rows come back as props. Whether a row is on or mandatory is
 * decided by `checklistRules`.
 */
import { Pressable, StyleSheet, View } from 'react-native';

import { readAloud } from '@/platform/readAloud';
import type { ChecklistRow } from '@/shell/store/rows/checklist';
import { line, space } from '@/shell/theme/look';
import { moderatescale } from '@/shell/theme/scaling';
import { AppText } from '@/shell/widgets/AppText';
import { Card } from '@/shell/widgets/Card';
import { SwitchTrack } from '@/shell/widgets/ChoiceRow';
import { Dots } from '@/shell/widgets/Dots';
import { Icon } from '@/shell/widgets/Icon';
import { IconButton } from '@/shell/widgets/IconButton';
import { LoadFailure } from '@/shell/widgets/LoadFailure';
import { RefusableArea } from '@/shell/widgets/RefusableArea';

import { isDone, isMandatory } from './checklistRules';
import type { WashroomChecklist } from './useWashroomChecklist';

export function ChecklistCard({ checklist: { rows, load, saving, toggleSwitch } }: { checklist: WashroomChecklist }) {
  // Dots, failure and rows are independent of one another, so rows already present stay visible
  // during a reload or after a failed one. The position serves as key and as the argument of
  // `toggleSwitch`, so the rows must be drawn in stored order, unfiltered. The switches are locked
  // during a save because "Next" sends the rows it held when tapped: a later switch would miss
  // that save and still be marked as sent.
  return (
    <Card apart>
      <AppText kind="strong" role="heading">
        Checklist
      </AppText>
      {load.loading && <Dots />}
      {load.failure !== undefined && <LoadFailure message={load.failure} onRetry={load.onRetry} />}
      {rows.length > 0 && (
        <View>
          {rows.map((row, index) => (
            <RefusableArea key={index} name={String(row.PPMSSWorkOrderDetIDPK)} value={isDone(row)}>
              <Line row={row} disabled={saving} onToggle={() => toggleSwitch(index)} />
            </RefusableArea>
          ))}
        </View>
      )}
    </Card>
  );
}

function Line({ row, disabled, onToggle }: { row: ChecklistRow; disabled: boolean; onToggle(): void }) {
  // A row without a name gives an empty text here instead of the word "undefined".
  const name = String(row.CheckPointName ?? '');
  // The non-breaking space keeps the red star on the same line as the last word of the name. The
  // switch's label says "mandatory" in words. `Pressable` carries the role, the state and the tap,
  // while `SwitchTrack` is given only what it needs to draw.
  return (
    <View style={styles.line}>
      <Icon name="clipboard-check-outline" size={20} />
      <AppText kind="input" style={styles.name}>
        {name}
        {isMandatory(row) && (
          <AppText kind="title" color="red">
            {'\u00A0* '}
          </AppText>
        )}
      </AppText>
      <IconButton icon={{ name: 'volume-high' }} label={`Read aloud: ${name}`} onPress={() => void readAloud(name)} />
      <Pressable
        role="switch"
        accessibilityLabel={isMandatory(row) ? `${name}, mandatory` : name}
        aria-checked={isDone(row)}
        disabled={disabled}
        onPress={onToggle}
        style={styles.switch}
      >
        <SwitchTrack value={isDone(row)} disabled={disabled} />
      </Pressable>
    </View>
  );
}

/**
 * The switch stretches to the full height of the line, which enlarges the area that takes a tap.
 */
const styles = StyleSheet.create({
  line: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.part,
    minHeight: moderatescale(52),
    paddingVertical: space.pair,
    borderTopWidth: 1,
    borderTopColor: line.hair,
  },
  name: { flex: 1 },
  switch: { alignSelf: 'stretch', justifyContent: 'center' },
});
