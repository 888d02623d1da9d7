import 'leaflet/dist/leaflet.css';

import { Asset } from 'expo-asset';
import L from 'leaflet';
import { useEffect, useEffectEvent, useRef } from 'react';

import { AppConfig } from '../tables/AppConfig';
import { surface } from '../theme/look';
import type { MapMarker, MapPaneProps } from './MapPane';

/** A name as text: the map would read a string as markup. */
const nameTag = (name: string) => Object.assign(document.createElement('span'), { textContent: name });

/**
 * The map in a browser, fitted to all its markers. Without an address for the ground, or without a network, the
 * named markers and the scale still tell where things lie.
 */
export function MapPane({ markers, onMarkerPress }: MapPaneProps) {
  const box = useRef<HTMLDivElement>(null);
  const press = useEffectEvent((id: MapMarker['id']) => onMarkerPress?.(id));

  useEffect(() => {
    const map = L.map(box.current!, { zoomAnimation: false, attributionControl: false });
    L.control.scale({ imperial: false }).addTo(map);
    if (AppConfig.MapTiles) L.tileLayer(AppConfig.MapTiles).addTo(map);
    const icon = L.icon({
      iconUrl: Asset.fromModule(require('../../images/marker.svg') as number).uri,
      iconSize: [40, 40],
      iconAnchor: [20, 36],
    });
    for (const { id, title, latitude, longitude } of markers) {
      L.marker([latitude, longitude], { icon, alt: title })
        .bindTooltip(nameTag(title), { permanent: true, direction: 'bottom' })
        .on('click', () => press(id))
        .addTo(map);
    }
    if (markers.length > 0) {
      map.fitBounds(L.latLngBounds(markers.map(({ latitude, longitude }) => [latitude, longitude])), { padding: [60, 60], maxZoom: 16 });
    }
    return () => void map.remove();
  }, [markers]);

  // The map's own layers stay below the sheets and dialogs of the app.
  return <div ref={box} style={{ position: 'absolute', inset: 0, isolation: 'isolate', background: surface.canvas }} />;
}
