import { Image } from 'expo-image';
import type { ReactNode } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

import { line, radius, space, surface, tint } from '../../shell/theme/look';
import { moderatescale } from '../../shell/theme/scaling';
import { AppText } from '../../shell/widgets/AppText';
import { behindColon, Gridview } from '../../shell/widgets/Gridview';
import { Icon } from '../../shell/widgets/Icon';
import { Picture } from '../../shell/widgets/Picture';
import { ink } from '../../shell/theme/look';
import type { PlaceKind } from './contents';
import type { Detail, Field } from './sheetModel';

/** The deadline or status, across the top of a sheet. */
export function Band({ text }: { text: string }) {
  return (
    <View style={styles.band}>
      <Icon name="clock-outline" size={20} color={ink.red} />
      <AppText kind="strong" color="red">
        {text}
      </AppText>
    </View>
  );
}

type PlaceProps = { distance: string; details: readonly Detail[]; onPlace?(place: PlaceKind): void };

/** Where the work is. A building or a spot with pictures can be tapped. */
export function PlaceBlock({ distance, details, onPlace }: PlaceProps) {
  return (
    <View style={styles.columns}>
      <View style={styles.side}>
        <View style={styles.marker}>
          <Picture name="marker" size={26} />
        </View>
        <AppText kind="label" color="green">
          {distance}
        </AppText>
      </View>
      <View style={styles.lines}>
        {details.map(({ label, value, pictures }) => {
          const open = pictures && onPlace ? () => onPlace(pictures) : undefined;
          return (
            <Pressable key={label} role={open && 'button'} accessible={open !== undefined} disabled={!open} hitSlop={reach} onPress={open}>
              <AppText kind={label === '' ? 'strong' : 'value'}>
                {label !== '' && <AppText kind="label">{label}</AppText>}
                {open ? <AppText color="blue">{value}</AppText> : value}
              </AppText>
            </Pressable>
          );
        })}
      </View>
    </View>
  );
}

export function Fields({ fields }: { fields: readonly Field[] }) {
  return fields.map(({ title, value, icon }) => <Gridview key={title} title={title} specvalue={behindColon(value)} icon={icon} />);
}

/** The work order's picture beside what is known of its asset. */
export function AssetBlock({ picture, children }: { picture: string; children: ReactNode }) {
  return (
    <View style={styles.columns}>
      <View style={styles.side}>
        {picture === '' ? (
          <Picture name="no-image" size={60} label="No picture" />
        ) : (
          <Image source={{ uri: picture }} style={styles.picture} contentFit="cover" alt="Asset" />
        )}
      </View>
      <View style={styles.rest}>{children}</View>
    </View>
  );
}

const reach = { top: space.pair, bottom: space.pair };
const markerSide = moderatescale(44);
const styles = StyleSheet.create({
  band: { flexDirection: 'row', alignItems: 'center', gap: space.part, padding: space.sheet, backgroundColor: tint.red },
  columns: { flexDirection: 'row', gap: space.card },
  side: { width: moderatescale(60), alignItems: 'center', gap: space.pair },
  marker: {
    width: markerSide,
    height: markerSide,
    borderRadius: markerSide / 2,
    borderWidth: 1,
    borderColor: line.hair,
    backgroundColor: surface.card,
    alignItems: 'center',
    justifyContent: 'center',
  },
  lines: { flex: 1, gap: space.pair },
  rest: { flex: 1 },
  picture: { width: moderatescale(60), height: moderatescale(60), borderRadius: radius.card },
});
