/*
 * Shows a notice under a title that it derives from the name of the current route.
 */
import { useRoute } from '@react-navigation/native';

import { space } from '../theme/look';
import { AppText } from '../widgets/AppText';
import { Card } from '../widgets/Card';
import { Screen } from '../widgets/Screen';

/** Stands on a route whose screen is still to come. */
export function Placeholder() {
  // `HK_Scan_WO` becomes "HK Scan WO"; the second alternative splits before a capitalised word, so
  // `FAAnalysis` becomes "FA Analysis".
  const title = useRoute()
    .name.replaceAll('_', ' ')
    .replace(/([a-z])(?=[A-Z])|([A-Z])(?=[A-Z][a-z])/g, '$& ');
  return (
    <Screen title={title}>
      <Card>
        <AppText style={{ padding: space.part }}>This page is not available yet.</AppText>
      </Card>
    </Screen>
  );
}
