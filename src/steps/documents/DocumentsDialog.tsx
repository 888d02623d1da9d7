import { StyleSheet, View } from 'react-native';

import { space, type } from '@/shell/theme/look';
import { AppText } from '@/shell/widgets/AppText';
import { Card } from '@/shell/widgets/Card';
import { EmptyState } from '@/shell/widgets/EmptyState';
import { Icon } from '@/shell/widgets/Icon';
import { OverlayScreen } from '@/shell/widgets/OverlayScreen';

/** A safety instruction has a `PPMHealthSafetyName`, a standard operating procedure a group and a name. */
export type DocumentRow = { PPMHealthSafetyName?: string | null; GroupName?: string | null; SOPName?: string | null };

type Props = {
  title: string;
  rows: readonly DocumentRow[];
  loading?: boolean;
  /** Why the rows could not be loaded. Shown while there are none. */
  failure?: string;
  onRefresh?(): Promise<unknown>;
  onClose(): void;
};

const textOf = ({ PPMHealthSafetyName, GroupName, SOPName }: DocumentRow) =>
  PPMHealthSafetyName ?? [GroupName, SOPName].filter(Boolean).join(', ');

/** The safety instructions or operating procedures of a work order, as a page over the screen that renders it. */
export function DocumentsDialog({ title, rows, loading = false, failure, onRefresh, onClose }: Props) {
  return (
    <OverlayScreen title={title} onBack={onClose} onRefresh={onRefresh}>
      {rows.length === 0 ? (
        <EmptyState inPage loading={loading} failure={failure} onRetry={onRefresh} />
      ) : (
        <Card apart>
          {rows.map((row, index) => (
            <View key={index} style={styles.row}>
              <View style={styles.star}>
                <Icon name="star" size={16} />
              </View>
              <AppText kind="input">{textOf(row)}</AppText>
            </View>
          ))}
        </Card>
      )}
    </OverlayScreen>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: space.part },
  star: { height: type.input.lineHeight, justifyContent: 'center' },
});
