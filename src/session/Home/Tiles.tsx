import { useState, type ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

import type { ModuleRightsRow } from '@/shell/store/records';
import { lift, margin, radius, space, surface, textTarget, tint } from '@/shell/theme/look';
import { moderatescale, verticalscale } from '@/shell/theme/scaling';
import { AppText } from '@/shell/widgets/AppText';
import { CardButton } from '@/shell/widgets/CardButton';
import { Columns } from '@/shell/widgets/Columns';
import { Icon } from '@/shell/widgets/Icon';
import { Picture } from '@/shell/widgets/Picture';

import { modulesOf, pictureOf, toolsOf } from './moduleRights';

/** Tiles shown per group before "View More": two rows. */
const collapsedCount = 4;

type Props = {
  rights: readonly ModuleRightsRow[];
  counts?: { closed: number; total: number };
  onOpen(menu: ModuleRightsRow['MenuID']): void;
};

/** The modules and tools that the user may open. */
export function Tiles({ rights, counts, onOpen }: Props) {
  const [expanded, setExpanded] = useState(false);
  const modules = modulesOf(rights);
  const tools = toolsOf(rights);
  const hasMore = Math.max(modules.length, tools.length) > collapsedCount;
  const visible = (rows: readonly ModuleRightsRow[]) => (expanded ? rows : rows.slice(0, collapsedCount));

  return (
    <>
      <View style={styles.heading}>
        <AppText kind="title" role="heading">
          Modules
        </AppText>
        {hasMore && (
          <Pressable role="button" onPress={() => setExpanded(!expanded)} style={styles.toggle}>
            <AppText kind="tile" color="blue">
              {expanded ? 'View Less' : 'View More'}
            </AppText>
            <Icon font="awesome" name={expanded ? 'level-up' : 'level-down'} size={16} />
          </Pressable>
        )}
      </View>
      <View style={styles.grid}>
        <Columns count={2} gap={space.cards}>
          {visible(modules).map((row, index) => (
            <Tile key={index} row={row} onOpen={onOpen}>
              <View style={styles.top}>
                <Picture name={pictureOf(row)} size={34} />
                {Number(row.MenuID) === 1 && counts && (
                  <AppText kind="strong" color="blue">
                    <AppText kind="strong" color="green">
                      {counts.closed}
                    </AppText>
                    {`/${counts.total}`}
                  </AppText>
                )}
              </View>
              <AppText kind="tile" numberOfLines={2}>
                {row.ATRModName}
              </AppText>
            </Tile>
          ))}
        </Columns>
      </View>
      {tools.length > 0 && (
        <View style={styles.heading}>
          <AppText kind="title" role="heading">
            Tools
          </AppText>
        </View>
      )}
      <View style={styles.grid}>
        <Columns count={2} gap={space.cards}>
          {visible(tools).map((row, index) => (
            <Tile key={index} row={row} onOpen={onOpen} tool>
              <Picture name={pictureOf(row)} size={30} />
              <AppText kind="tile" numberOfLines={3} style={styles.title}>
                {row.ATRModName}
              </AppText>
            </Tile>
          ))}
        </Columns>
      </View>
    </>
  );
}

type TileProps = Pick<Props, 'onOpen'> & { row: ModuleRightsRow; tool?: boolean; children: ReactNode };

function Tile({ row, onOpen, tool = false, children }: TileProps) {
  return (
    <CardButton
      accessibilityLabel={row.ATRModName}
      onPress={() => onOpen(row.MenuID)}
      style={({ pressed }) => [styles.tile, tool ? styles.tool : styles.module, pressed && styles.pressed]}
    >
      {children}
    </CardButton>
  );
}

const styles = StyleSheet.create({
  heading: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginHorizontal: margin,
    paddingHorizontal: space.card,
    paddingTop: space.part,
  },
  toggle: { ...textTarget, flexDirection: 'row', alignItems: 'center', gap: space.part },
  grid: { marginHorizontal: margin },
  tile: {
    flexGrow: 1,
    backgroundColor: surface.card,
    borderRadius: radius.card,
    padding: space.card,
    boxShadow: lift,
  },
  module: { minHeight: verticalscale(83), justifyContent: 'space-between' },
  tool: { minHeight: moderatescale(62), flexDirection: 'row', alignItems: 'center', gap: space.part },
  pressed: { backgroundColor: tint.blue },
  title: { flex: 1 },
  top: { flexDirection: 'row', justifyContent: 'space-between' },
});
