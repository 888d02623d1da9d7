import { Pressable, StyleSheet, View, type Insets } from 'react-native';

import { ink, line, radius, space, surface, tint } from '@/shell/theme/look';
import { moderatescale } from '@/shell/theme/scaling';
import { AppText } from '@/shell/widgets/AppText';
import { Dots } from '@/shell/widgets/Dots';
import { Icon } from '@/shell/widgets/Icon';
import { Photo } from '@/shell/widgets/Photo';
import { Picture } from '@/shell/widgets/Picture';
import { ValueLine } from '@/shell/widgets/ValueLine';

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

type PlaceProps = {
  distance: string;
  details: readonly Detail[];
  onPlace?(place: PlaceKind): void;
  /** The place whose pictures are on their way. */
  loading?: PlaceKind;
};

/** Where the work is. A building or a spot can be tapped for its pictures. */
export function PlaceBlock({ distance, details, onPlace, loading }: PlaceProps) {
  return (
    <View style={styles.columns}>
      <View style={styles.side}>
        <View style={styles.marker}>
          <Picture name="marker" size={26} />
        </View>
        <AppText kind="label" color="green" style={styles.distance}>
          {distance}
        </AppText>
      </View>
      <View style={styles.lines}>
        {details.map(({ label, value, pictures: place }) =>
          place && onPlace ? (
            <Pressable
              key={label}
              role="button"
              accessibilityHint="Shows its pictures"
              hitSlop={reach[place]}
              onPress={() => onPlace(place)}
              style={styles.place}
            >
              <ValueLine label={label} value={value} color="blue" />
              {loading === place && <Dots label="Loading the pictures" />}
            </Pressable>
          ) : (
            <ValueLine key={label} label={label} value={value} />
          ),
        )}
      </View>
    </View>
  );
}

/** The work order's picture beside what is known of its asset. */
export function AssetBlock({ picture, fields }: { picture: string; fields: readonly Pick<Field, 'title' | 'value'>[] }) {
  return (
    <View style={styles.columns}>
      <View style={styles.side}>
        <View style={styles.picture}>
          <Photo address={picture} size={60} label="Asset" />
        </View>
      </View>
      <View style={styles.lines}>
        {fields.map(({ title, value }) => (
          <ValueLine key={title} label={`${title.trimEnd()} : `} value={value} />
        ))}
      </View>
    </View>
  );
}

// Wide enough for a glove, but away from each other: the two can be neighbours.
const far = moderatescale(22);
const reach: Record<PlaceKind, Insets> = { building: { top: far, bottom: space.pair }, spot: { top: space.pair, bottom: far } };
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
  place: { flexDirection: 'row', alignItems: 'center', gap: space.part },
  distance: { textAlign: 'center' },
  picture: { borderRadius: radius.card, overflow: 'hidden' },
});
