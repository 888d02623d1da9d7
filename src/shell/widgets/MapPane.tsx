import { useRef } from 'react';
import { Linking, Platform, Pressable, ScrollView, StyleSheet, View } from 'react-native';
import MapView, { Marker, PROVIDER_GOOGLE } from 'react-native-maps';

import { AppConfig } from '../tables/AppConfig';
import { line, space, surface, type } from '../theme/look';
import { moderatescale } from '../theme/scaling';
import { AppText } from './AppText';
import { Icon } from './Icon';

export type MapMarker = { id: string | number; title: string; latitude: number; longitude: number };
export type MapPaneProps = {
  /** A marker with an empty title has no label. */
  markers: readonly MapMarker[];
  /** How many degrees to show around a single marker. */
  span?: { latitudeDelta: number; longitudeDelta: number };
};

const hasKey = AppConfig.MapAPIKey !== '';
// Android's map crashes the app without an API key; iOS needs none.
const canShowMap = hasKey || Platform.OS === 'ios';

/** A map fitted to all its markers. Without a map service it lists the places instead. */
export function MapPane({ markers, span = around }: MapPaneProps) {
  const map = useRef<MapView>(null);
  if (!canShowMap) return <PlaceList markers={markers} />;

  const [place] = markers;
  const fit = () => {
    if (markers.length > 1) map.current?.fitToCoordinates([...markers], { edgePadding, animated: false });
  };
  return (
    <MapView
      // Refit only when the markers change, so that re-renders don't undo panning.
      key={markers.map(({ id }) => id).join()}
      ref={map}
      provider={hasKey ? PROVIDER_GOOGLE : undefined}
      style={StyleSheet.absoluteFill}
      // A single marker has no bounds to fit to.
      initialRegion={place && { latitude: place.latitude, longitude: place.longitude, ...span }}
      onMapReady={fit}
    >
      {markers.map((marker) => (
        <Marker key={marker.id} coordinate={marker} title={marker.title || undefined} {...pinAnchor}>
          <View style={styles.marker}>
            <Icon name="map-marker" size={32} />
            <AppText kind="label">{marker.title}</AppText>
          </View>
        </Marker>
      ))}
    </MapView>
  );
}

/** The places by name; a tap shows one in the phone's own map app. */
function PlaceList({ markers }: MapPaneProps) {
  const showInMaps = ({ title, latitude, longitude }: MapMarker) =>
    void Linking.openURL(`geo:${latitude},${longitude}?q=${latitude},${longitude}(${encodeURIComponent(title)})`).catch(() => {});
  return (
    <ScrollView keyboardShouldPersistTaps="handled" style={styles.list}>
      {markers.map((marker) => (
        <Pressable key={marker.id} role="button" accessibilityLabel={nameOf(marker)} onPress={() => showInMaps(marker)} style={styles.row}>
          <Icon name="map-marker" />
          <AppText kind="input" numberOfLines={2}>
            {nameOf(marker)}
          </AppText>
        </Pressable>
      ))}
    </ScrollView>
  );
}

const nameOf = ({ title, latitude, longitude }: MapMarker) => title || `${latitude}, ${longitude}`;

const side = moderatescale(60);
/** How many degrees the map shows around a single place. */
const around = { latitudeDelta: 0.02, longitudeDelta: 0.02 };
const pin = moderatescale(32);
const tall = pin + type.label.lineHeight;
/** Anchor at the pin's tip, not at the label. Android uses `anchor`, iOS `centerOffset`. */
const pinAnchor = { anchor: { x: 0.5, y: pin / tall }, centerOffset: { x: 0, y: tall / 2 - pin } };
const edgePadding = { top: side, right: side, bottom: side, left: side };
const styles = StyleSheet.create({
  marker: { alignItems: 'center' },
  list: { backgroundColor: surface.card },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.card,
    minHeight: moderatescale(52),
    paddingHorizontal: space.sheet,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: line.hair,
  },
});
