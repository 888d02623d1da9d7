import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { ColorPalette } from '../theme/ColorPalette';

/** The status bar's background on pages without a header. */
export function StatusBand() {
  const { top } = useSafeAreaInsets();
  return <View style={{ alignSelf: 'stretch', height: top, backgroundColor: ColorPalette.headercolor }} />;
}
