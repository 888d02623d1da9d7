/*
 * Supplies the blocks at the top of a work order's sheet: a red band, the place with its distance,
 * and the asset's picture with its details. They keep no state and draw what they are given; a tap
 * on a place is reported to the caller, which says through a prop which place is loading. The last
 * two share a layout of a narrow side column and a wide column of lines.
 */
import { Pressable, StyleSheet, View, type ViewStyle } from 'react-native';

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

/**
 * Without onPlace the block is read-only: details that have pictures are then drawn as plain lines
 * as well.
 */
type PlaceProps = {
  distance: string;
  details: readonly Detail[];
  onPlace?(place: PlaceKind): void;
  /** The place whose pictures are loading. */
  loading?: PlaceKind;
};

/** Where the work is. A building or a spot can be tapped for its pictures. */
export function PlaceBlock({ distance, details, onPlace, loading }: PlaceProps) {
  // A detail becomes a button only if it names a place and there is a handler. The dots appear in
  // the row whose place equals loading, so a request for the spot leaves the building's row
  // unchanged.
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
              onPress={() => onPlace(place)}
              style={[styles.place, reach[place]]}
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

/** The work order's picture and its asset's details. */
export function AssetBlock({ picture, fields }: { picture: string; fields: readonly Pick<Field, 'title' | 'value'>[] }) {
  // Titles may end in a space, as 'Attend By ' does elsewhere; trimEnd keeps that from giving two
  // spaces before the colon.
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

// The two rows can be neighbours, so their touch targets grow away from each other.
const grown = (top: number, bottom: number) => ({ paddingTop: top, marginTop: -top, paddingBottom: bottom, marginBottom: -bottom });
/**
 * The negative margins in grown cancel its padding, so the touch area grows while the layout stays
 * as it is. Lines lie space.pair apart, so near is half of that: with a gap of 8, each neighbour
 * would take 4 and they would meet without overlapping.
 */
const [far, near] = [moderatescale(24), space.pair / 2];
/**
 * The building reaches far upwards and the spot far downwards. This relies on the building
 * standing above the spot; in the other order their areas would overlap.
 */
const reach: Record<PlaceKind, ViewStyle> = { building: grown(far, near), spot: grown(near, far) };
const markerSide = moderatescale(44);
/**
 * zIndex on place lifts a tappable row above its siblings, so that the padding reaching over them
 * still receives the touch. overflow on picture clips the photo to the rounded corners.
 */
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
  place: { zIndex: 1, flexDirection: 'row', alignItems: 'center', gap: space.part },
  distance: { textAlign: 'center' },
  picture: { borderRadius: radius.card, overflow: 'hidden' },
});
