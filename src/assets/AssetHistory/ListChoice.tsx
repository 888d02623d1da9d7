/*
 * Draws one radio option for each entry of a fixed list and reports the kind of the pressed one.
 * It keeps no choice of its own: the parent passes `chosen` back in, and that alone decides which
 * option is marked. The kinds double as request names, so the parent can use the chosen one
 * directly to look up a section.
 */
import { Pressable, StyleSheet, View } from 'react-native';

import { ink, line, space, surface } from '@/shell/theme/look';
import { moderatescale } from '@/shell/theme/scaling';
import { AppText } from '@/shell/widgets/AppText';
import { Icon } from '@/shell/widgets/Icon';

/**
 * Each kind here must also be among those that `useAssetHistory` loads, otherwise its section
 * would stay in the loading state.
 */
const lists = [
  { kind: 'AssetListOfWorkOrder', title: 'Work Orders', color: ink.green },
  { kind: 'AssetPPMUpComming', title: 'Upcoming Work Orders', color: ink.red },
] as const;

export type ListKind = (typeof lists)[number]['kind'];

/** Chooses between the asset's work orders and its upcoming ones. */
export const ListChoice = ({ chosen, onChoose }: { chosen: ListKind; onChoose(kind: ListKind): void }) => (
  <View role="radiogroup" style={styles.strip}>
    {lists.map(({ kind, title, color }) => (
      <Pressable
        key={kind}
        role="radio"
        accessibilityLabel={title}
        aria-checked={kind === chosen}
        onPress={() => onChoose(kind)}
        style={styles.option}
      >
        <AppText kind="tile">{title}</AppText>
        <Icon name={kind === chosen ? 'radiobox-marked' : 'radiobox-blank'} color={color} />
      </Pressable>
    ))}
  </View>
);

const styles = StyleSheet.create({
  strip: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-evenly',
    backgroundColor: surface.card,
    borderBottomWidth: 1,
    borderBottomColor: line.hair,
  },
  option: { flexDirection: 'row', alignItems: 'center', gap: space.part, minHeight: moderatescale(48) },
});
