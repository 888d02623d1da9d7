import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { ColorPalette } from '../theme/ColorPalette';

/** The ground of the phone's own status bar, whose signs are white, on a page without a header. */
export function StatusBand() {
  const { top } = useSafeAreaInsets();
  return <View style={{ alignSelf: 'stretch', height: top, backgroundColor: ColorPalette.headercolor }} />;
}
