/*
 * Shows the place and asset of a preventive work order and lets the user report the asset as
 * missing. Two tables pair each label with a column of the row, and the columns are read as text
 * when the sheet renders. The report hook receives the row and returns a busy flag and the
 * function behind the footer button. The distance line combines the row with the user's position
 * from the store.
 */
import { useFields } from '@/shell/store';
import type { WorkOrderRow } from '@/shell/store/records';
import { AppText } from '@/shell/widgets/AppText';
import { Footer } from '@/shell/widgets/Footer';
import { Sheet } from '@/shell/widgets/Sheet';
import { SheetBody } from '@/shell/widgets/SheetBody';

import { useMissingAssetReport } from './useMissingAssetReport';
import { distanceText } from './WorkOrderActionSheet/distance';
import { AssetBlock, Band, PlaceBlock } from './WorkOrderActionSheet/Summary';

type Props = {
  row: WorkOrderRow;
  /** The label before the work order's number: "Selected : " or "WO.No : ". */
  numberLabel: string;
  /** The submit button's title: "Upload" or "Report Asset Missing". */
  button: string;
  /**
   * Passed to the sheet alone. The report hook doesn't receive it, so a finished report doesn't
   * call it from here.
   */
  onClose(): void;
};

/**
 * The order here is the order on screen, and the labels carry their own colon and spacing.
 */
const place = [
  ['Contract : ', 'ContractName'],
  ['Location : ', 'LocalityName'],
  ['Building : ', 'BuildingName'],
  ['Floor : ', 'FloorName'],
  ['Spot : ', 'SpotName'],
  ['Frequency : ', 'FrequencyName'],
] as const;
const asset = [
  ['Asset Tag No', 'AssetTagNo'],
  ['Date', 'WoDateTime'],
  ['Division', 'DivisionName'],
  ['Discipline', 'DisciplineName'],
] as const;

/** Reports that a preventive work order's asset is missing. */
export function MissingAssetSheet({ row, numberLabel, button, onClose }: Props) {
  const { userlatitude, userlongitude } = useFields('userlatitude', 'userlongitude');
  const [busy, report] = useMissingAssetReport(row);
  // A null or absent column becomes an empty string instead of the word "null", while a 0 is still
  // shown as "0".
  const read = (column: string) => String(row[column] ?? '');
  return (
    <Sheet title="Missing Asset" onClose={onClose} footer={<Footer title={button} busy={busy} nextBtn={report} />}>
      <Band text="Status : Open" />
      <SheetBody>
        <AppText kind="strong" color="red">
          {numberLabel}
          <AppText kind="strong">{read('WorkOrder')}</AppText>
        </AppText>
        <PlaceBlock
          distance={distanceText('preventive', row, userlatitude, userlongitude)}
          details={place.map(([label, column]) => ({ label, value: read(column) }))}
        />
        <AssetBlock picture={read('FilePath')} fields={asset.map(([title, column]) => ({ title, value: read(column) }))} />
      </SheetBody>
    </Sheet>
  );
}
