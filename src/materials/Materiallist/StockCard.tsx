/*
 * Draws one material of the stock list as a card that can be pressed. Its label joins name and
 * stock into one text, in which a missing stock reads 0, while the visible stock line gets the
 * value as it is.
 */
import { StyleSheet, View } from 'react-native';

import type { MaterialStockRow } from '@/shell/store/rows/materials';
import { space } from '@/shell/theme/look';
import { Chip } from '@/shell/widgets/Badge';
import { Card } from '@/shell/widgets/Card';
import { Gridview } from '@/shell/widgets/Gridview';

export const StockCard = ({ row, onPress }: { row: MaterialStockRow; onPress(): void }) => (
  <Card label={`${row.MaterialName ?? ''}, stock ${row.CurrentStock ?? 0}`} onPress={onPress}>
    <View style={styles.code}>
      <Chip text={`Code : ${row.MaterialCode ?? ''}`} color="green" />
    </View>
    <Gridview title="Material Name" specvalue={row.MaterialName} lines={4} />
    <Gridview title="Stock " specvalue={row.CurrentStock} />
  </Card>
);

const styles = StyleSheet.create({ code: { marginBottom: space.pair } });
