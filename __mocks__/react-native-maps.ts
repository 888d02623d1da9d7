/*
 * Draws the map, its markers and its lines as plain views.
 */
import { View } from 'react-native';

export { View as default, View as Marker, View as Polyline };
