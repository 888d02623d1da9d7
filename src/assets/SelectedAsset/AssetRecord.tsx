/*
 * Draws one asset as two cards of labelled values, followed by its pictures or the reason they are
 * missing. The two tables below pair a title with a column of the row, and one helper turns either
 * table into lines. The pictures come from the photo hook, while their load and its failure belong
 * to the parent.
 */
import { StyleSheet, View } from 'react-native';

import { PhotoStripCard } from '@/capture/photos/PhotoStrip';
import { usePhotos } from '@/capture/photos/usePhotos';
import { openRoute } from '@/shell/navigation';
import type { AssetDetailRow } from '@/shell/store/records';
import { space } from '@/shell/theme/look';
import { AppText } from '@/shell/widgets/AppText';
import { Card } from '@/shell/widgets/Card';
import { Gridview } from '@/shell/widgets/Gridview';
import { LoadFailure } from '@/shell/widgets/LoadFailure';
import { TextButton } from '@/shell/widgets/TextButton';

import { assetPhotos } from '../AssetForm/assetPhotos';

/**
 * The column must be a key of the row type, so a misspelt one does not compile.
 */
type Lines = readonly (readonly [title: string, column: keyof AssetDetailRow])[];

/**
 * Shown in this order. The titles also serve as React keys, so each must be unique within its
 * table.
 */
const primary: Lines = [
  ['Asset Tag No', 'AssetTagNo'],
  ['Asset Name', 'EquipmentName'],
  ['Asset Barcode', 'AssetBarcode'],
  ['Division', 'DivisionName'],
  ['Discipline', 'DisciplineName'],
  ['Priority', 'PriorityName'],
  ['Serial No', 'SerialNo'],
  ['Condition', 'ConditionName'],
  ['Make', 'MakeName'],
  ['Model', 'ModelName'],
  ['Asset Manufactured Date', 'MFDate'],
  ['Asset Hydrant Date', 'HydrantDate'],
];
const facility: Lines = [
  ['Location(site)', 'LocalityName'],
  ['Building', 'BuildingName'],
  ['Floor', 'FloorName'],
  ['Spot', 'SpotName'],
];

/**
 * `imagesFailure` is compared with `undefined`, so even an empty message counts as a failure.
 * `onRetry` loads the whole asset again, not just the pictures.
 */
type Props = { asset: AssetDetailRow; imagesFailure: string | undefined; onRetry(): void };

/** An asset's details and pictures. */
export function AssetRecord({ asset, imagesFailure, onRetry }: Props) {
  // The parent keys this component by the asset's id, so the hook's state is not carried over to
  // another asset.
  const photos = usePhotos(assetPhotos, async () => asset.AssetIDPK);
  const rows = (lines: Lines) => lines.map(([title, column]) => <Gridview key={title} title={title} specvalue={asset[column]} lines={2} />);
  // Pictures at hand take precedence over a failure. With neither, nothing is drawn below the
  // cards, as is the case while they are still loading.
  return (
    <>
      <Card>
        <View style={styles.heading}>
          <AppText kind="title" role="heading" style={styles.title}>
            Asset Primary Details
          </AppText>
          <TextButton text="Edit" onPress={() => openRoute('AssetDetailsEdit')} />
        </View>
        {rows(primary)}
      </Card>
      <Card>
        <AppText kind="title" role="heading" style={styles.facility}>
          Facility Details
        </AppText>
        {rows(facility)}
      </Card>
      {photos.tiles('pictures').length > 0 ? (
        <PhotoStripCard photos={photos} list="pictures" canAdd={false} />
      ) : (
        imagesFailure !== undefined && <LoadFailure message={imagesFailure} onRetry={onRetry} />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  heading: { flexDirection: 'row', alignItems: 'center', gap: space.part, marginBottom: space.pair },
  title: { flex: 1 },
  facility: { marginBottom: space.pair },
});
