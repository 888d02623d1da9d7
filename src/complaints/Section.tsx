import type { ReactNode } from 'react';
import { StyleSheet } from 'react-native';

import { margin, space } from '@/shell/theme/look';
import { AppText } from '@/shell/widgets/AppText';
import { Card } from '@/shell/widgets/Card';

/** A heading and its card of fields. */
export function Section({ title, children }: { title: string; children: ReactNode }) {
  return (
    <>
      <AppText kind="title" role="heading" style={styles.title}>
        {title}
      </AppText>
      <Card apart>{children}</Card>
    </>
  );
}

const styles = StyleSheet.create({
  title: { marginHorizontal: margin, paddingHorizontal: space.card, paddingTop: space.pair },
});
