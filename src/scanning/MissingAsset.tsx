/*
 * Shows a sheet with the work order's number, place and asset, and a single button that reports
 * the asset as missing. The sheet only reads the row it is given; the request and its busy state
 * belong to useMissingAssetReport, and closing is left to the parent.
 */
import { ScrollView, StyleSheet } from 'react-native';

import { useFields } from '../shell/store';
import { hasValue } from '../shell/store/compare';
import type { WorkOrderRow } from '../shell/store/records';
import { space } from '../shell/theme/look';
import { ActionBar } from '../shell/widgets/ActionBar';
import { AppText } from '../shell/widgets/AppText';
import { Button } from '../shell/widgets/Button';
import { Card } from '../shell/widgets/Card';
import { Sheet } from '../shell/widgets/Sheet';
import { useMissingAssetReport } from '../workorders/useMissingAssetReport';
import { distanceText } from '../workorders/WorkOrderActionSheet/distance';
import { AssetBlock, Band, PlaceBlock } from '../workorders/WorkOrderActionSheet/Summary';

/**
 * Labels mapped to row columns. The sheet lists them in the order written here, so moving an entry
 * moves its line. These labels carry their own separator, unlike the ones for the asset.
 */
const place = {
  'Contract : ': 'ContractName',
  'Location : ': 'LocalityName',
  'Building : ': 'BuildingName',
  'Floor : ': 'FloorName',
  'Spot : ': 'SpotName',
  'Frequency : ': 'FrequencyName',
};
const asset = {
  'Asset Tag No': 'AssetTagNo',
  Date: 'WoDateTime',
  Division: 'DivisionName',
  Discipline: 'DisciplineName',
};

/** Tells which asset is about to be reported as missing, for a preventive work order whose asset can't be scanned. */
export function MissingAsset({ row, onClose }: { row: WorkOrderRow; onClose(): void }) {
  // The phone's position comes from the store and is used only for the distance to the work
  // order's place.
  const { userlatitude, userlongitude } = useFields('userlatitude', 'userlongitude');
  // While a report is running, busy is handed to the button so that it can show this.
  const [busy, report] = useMissingAssetReport();
  // A column without a value gives an empty string, so the sheet never prints 'undefined' or
  // 'null'. Other values are turned into text, since the blocks expect strings.
  const read = (column: string) => (hasValue(row[column]) ? String(row[column]) : '');
  return (
    <Sheet
      title="Missing Asset"
      onClose={onClose}
      footer={
        <ActionBar>
          <Button title="Report Asset Missing" kind="refuse" busy={busy} onPress={() => void report(row)} />
        </ActionBar>
      }
    >
      <Band text="Status : Open" />
      <ScrollView contentContainerStyle={styles.content}>
        <Card>
          <AppText kind="strong" color="red">{`WO.No : ${read('WorkOrder')}`}</AppText>
        </Card>
        <PlaceBlock
          distance={distanceText('preventive', row, userlatitude, userlongitude)}
          details={Object.entries(place).map(([label, column]) => ({ label, value: read(column) }))}
        />
        <AssetBlock picture={read('FilePath')} fields={Object.entries(asset).map(([title, column]) => ({ title, value: read(column) }))} />
      </ScrollView>
    </Sheet>
  );
}

const styles = StyleSheet.create({ content: { padding: space.sheet, gap: space.sheet } });
