/*
 * Lists the named parameters in two halves side by side: the names, which scroll, and the edit
 * buttons, which don't. Both halves are drawn from the same filtered rows, and a press reports the
 * parameter's position in the unfiltered list, which is what the page and the dialog work with.
 */
import { ScrollView, StyleSheet, View } from 'react-native';

import type { MeterParameterRow } from '@/shell/store/rows/inspection';
import { ink, line, radius, space, type } from '@/shell/theme/look';
import { moderatescale, windowWidth } from '@/shell/theme/scaling';
import { AppText } from '@/shell/widgets/AppText';
import { IconButton } from '@/shell/widgets/IconButton';
import { keyboardScroll } from '@/shell/widgets/keyboardScroll';

import { levelNames } from './parameters';

/**
 * One title for each level of a parameter's name. They also serve as keys of the cells, so they
 * have to be distinct and there must be one for each name that is drawn.
 */
const titles = ['Parameter-1', 'Parameter-2', 'Parameter-3', 'Parameter-4', 'Parameter-5'];

/**
 * The position given to onEdit counts all parameters, not the visible rows.
 */
type Props = { parameters: readonly MeterParameterRow[]; onEdit(position: number): void };

/** The parameters that have a name. Five columns don't fit a phone, so they scroll sideways while the edit column stays. */
export function ParameterTable({ parameters, onEdit }: Props) {
  // The position is taken before the filter, and that order matters. Of eight parameters with a
  // nameless seventh, seven rows remain, and the last one still reports 7. Taken after the filter
  // it would report 6, and the reading would go to the wrong parameter. A reading of '0' counts as
  // read, since only the empty text doesn't.
  const rows = parameters
    .map((parameter, position) => ({ position, names: levelNames(parameter), isRead: parameter.ClusterColumnNo !== '' }))
    .filter(({ names }) => names[0] !== '');
  return (
    <View style={styles.table}>
      <ScrollView {...keyboardScroll} horizontal keyboardShouldPersistTaps="handled" persistentScrollbar>
        <View>
          <View style={styles.header}>
            {titles.map((title) => (
              <AppText key={title} kind="label" color="white" style={styles.cell}>
                {title}
              </AppText>
            ))}
          </View>
          {rows.map(({ position, names }) => (
            <View key={position} style={styles.row}>
              {names.map((name, column) => (
                <AppText key={titles[column]} numberOfLines={2} style={styles.cell}>
                  {name}
                </AppText>
              ))}
            </View>
          ))}
        </View>
      </ScrollView>
      <View style={styles.edit}>
        <View style={[styles.header, styles.centred]}>
          <AppText kind="label" color="white">
            Edit
          </AppText>
        </View>
        {rows.map(({ position, names, isRead }) => (
          <View key={position} style={[styles.row, styles.centred]}>
            <IconButton
              icon={{ font: 'awesome', name: 'edit' }}
              size={20}
              label={`Edit ${names.filter(Boolean).join(', ')}`}
              color={isRead ? ink.green : ink.blue}
              onPress={() => onEdit(position)}
            />
          </View>
        ))}
      </View>
    </View>
  );
}

/**
 * Header and rows have fixed heights because the two halves don't know of each other's layout. A
 * height that followed the text would push the edit buttons out of line with their names, which is
 * also why names are cut after two lines.
 */
const styles = StyleSheet.create({
  table: { flexDirection: 'row', borderRadius: radius.cell, borderWidth: 1, borderColor: line.hair, overflow: 'hidden' },
  header: { flexDirection: 'row', alignItems: 'center', height: moderatescale(36), backgroundColor: ink.blue },
  row: { flexDirection: 'row', alignItems: 'center', height: moderatescale(52), borderTopWidth: 1, borderTopColor: line.hair },
  // The last visible column is cut off, as a hint that there is more. At 80, exactly three would fit the smallest phones.
  cell: { width: moderatescale(windowWidth < 350 ? 100 : 80), paddingLeft: space.part, fontSize: type.label.fontSize },
  edit: { width: moderatescale(48), borderLeftWidth: 1, borderLeftColor: line.hair },
  centred: { justifyContent: 'center' },
});
