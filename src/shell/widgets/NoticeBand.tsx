import { StyleSheet } from 'react-native';

import { useReportFooterHeight } from '../dialogs/footerHeight';
import { space, tint } from '../theme/look';
import { AppText } from './AppText';

/** A line above the action bar that says what is left to do. */
export function NoticeBand({ text }: { text: string }) {
  const onLayout = useReportFooterHeight('band');
  return (
    <AppText role="alert" color="yellow" onLayout={onLayout} style={styles.band}>
      {text}
    </AppText>
  );
}

const styles = StyleSheet.create({
  band: { flexShrink: 0, backgroundColor: tint.yellow, paddingVertical: space.part, paddingHorizontal: space.sheet },
});
