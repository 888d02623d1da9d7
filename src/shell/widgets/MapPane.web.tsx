import 'leaflet/dist/leaflet.css';
import { Asset } from 'expo-asset';
import L from 'leaflet';
import { useEffect, useRef } from 'react';

import { AppConfig } from '../tables/AppConfig';
import { surface } from '../theme/look';
import type { MapPaneProps } from './MapPane';

/** Use a text node: the map would parse a string as HTML. */
const nameTag = (name: string) => Object.assign(document.createElement('span'), { textContent: name });

const boundsAround = ({ lat, lng }: L.LatLng, { latitudeDelta, longitudeDelta }: NonNullable<MapPaneProps['span']>) =>
  L.latLngBounds([lat - latitudeDelta / 2, lng - longitudeDelta / 2], [lat + latitudeDelta / 2, lng + longitudeDelta / 2]);

const pin = { width: 44, height: 40 };

/** The default buttons are too small for touch. */
function enlargeZoomButtons({ zoomControl }: L.Map) {
  zoomControl
    .getContainer()
    ?.querySelectorAll('a')
    .forEach(({ style }) => Object.assign(style, { width: '44px', height: '44px', lineHeight: '44px' }));
}

/** Chooses for each pin the side where its label overlaps nothing and isn't clipped, if there is one. */
function freeSides(area: L.Bounds, pins: readonly L.Point[], lengths: readonly number[]): L.TooltipOptions[] {
  const taken = pins.map(({ x, y }) => L.bounds([x - 12, y - pin.height], [x + 12, y]));
  return pins.map(({ x, y }, index) => {
    const width = 16 + 8 * lengths[index]!;
    // A label above or below its pin can shift sideways to stay visible.
    const start = Math.max(0, Math.min(x - width / 2, area.getSize().x - width));
    const aside = start + width / 2 - x;
    const sides = [
      { direction: 'bottom', offset: L.point(aside, 0), box: L.bounds([start, y + 6], [start + width, y + 36]) },
      { direction: 'right', offset: L.point(14, -20), box: L.bounds([x + 20, y - 35], [x + 20 + width, y - 5]) },
      { direction: 'left', offset: L.point(-14, -20), box: L.bounds([x - 20 - width, y - 35], [x - 20, y - 5]) },
      { direction: 'top', offset: L.point(aside, -36), box: L.bounds([start, y - 72], [start + width, y - 42]) },
    ] as const;
    const free = sides.filter((one) => !taken.some((other) => other.overlaps(one.box)));
    const { box, ...side } = free.find((one) => area.contains(one.box)) ?? free[0] ?? sides[0];
    taken.push(box);
    return side;
  });
}

/** The web map, fitted to all its markers. Without tiles, the labelled markers and the scale still show relative positions. */
export function MapPane({ markers, span }: MapPaneProps) {
  const box = useRef<HTMLDivElement>(null);

  useEffect(() => {
    const map = L.map(box.current!, { zoomAnimation: false, attributionControl: false });
    enlargeZoomButtons(map);
    L.control.scale({ imperial: false }).addTo(map);
    if (AppConfig.MapTiles) {
      L.control.attribution({ prefix: false }).addTo(map);
      L.tileLayer(AppConfig.MapTiles, { attribution: AppConfig.MapSource }).addTo(map);
    }
    const icon = L.icon({
      iconUrl: Asset.fromModule(require('@/images/marker.svg') as number).uri,
      iconSize: [pin.width, pin.width],
      iconAnchor: [pin.width / 2, pin.height],
    });
    const places = markers.map(({ latitude, longitude }) => L.latLng(latitude, longitude));
    if (span && places.length === 1) map.fitBounds(boundsAround(places[0]!, span));
    else if (places.length > 0) map.fitBounds(L.latLngBounds(places), { padding: [60, 60], maxZoom: 16 });
    const sides = freeSides(
      L.bounds([0, 0], map.getSize()),
      places.map((place) => map.latLngToContainerPoint(place)),
      markers.map(({ title }) => title.length),
    );
    markers.forEach(({ title }, index) => {
      const marker = L.marker(places[index]!, { icon, alt: title || 'Marker' }).addTo(map);
      if (title) marker.bindTooltip(nameTag(title), { permanent: true, ...sides[index] });
    });
    return () => void map.remove();
  }, [markers, span]);

  // The map's own layers stay below the sheets and dialogs of the app.
  return <div ref={box} style={{ position: 'absolute', inset: 0, isolation: 'isolate', background: surface.canvas }} />;
}
