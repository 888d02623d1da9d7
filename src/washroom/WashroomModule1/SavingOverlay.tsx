import { StyleSheet } from 'react-native';

import { useBlockingPanel } from '@/shell/hooks/useBlockingPanel';
import { ink, space } from '@/shell/theme/look';
import { AppText } from '@/shell/widgets/AppText';
import { Dots } from '@/shell/widgets/Dots';
import { Layer } from '@/shell/widgets/Layers';

/** Covers the page while a photo is saved. On a slow connection it lets go, and the photo's tile shows the progress. */
export function SavingOverlay() {
  const [held] = useBlockingPanel();
  if (!held) return null;
  return (
    <Layer label="Saving the photo" style={styles.overlay}>
      <Dots color={ink.white} />
      <AppText kind="strong" color="white">
        Loading ...
      </AppText>
    </Layer>
  );
}

const styles = StyleSheet.create({
  overlay: { alignItems: 'center', justifyContent: 'center', gap: space.card, backgroundColor: 'rgba(0, 0, 0, 0.7)' },
});
