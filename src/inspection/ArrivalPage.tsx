/*
 * Shows the scanned asset with its arrival and before photos, and decides what happens to the
 * entries when the user leaves. The inspection kind supplies the store fields, photo lists and
 * routes, so the page serves any kind that fills them in. Next leads to the readings and is
 * blocked while the inspection has no owner, in which case a failure card replaces the photos. The
 * title bar's Back may discard entries; the footer's Back goes to the list and keeps them.
 */
import { hasUnsentEntries, unfinishedUpload } from '@/capture/currentWork/work';
import { PhotoStripCard } from '@/capture/photos/PhotoStrip';
import { usePhotos } from '@/capture/photos/usePhotos';
import { confirm } from '@/shell/dialogs';
import { goBack, openRoute } from '@/shell/navigation';
import { getState, useWatch } from '@/shell/store';
import { resetFields } from '@/shell/store/resetFields';
import { BackNextBar } from '@/shell/widgets/BackNextBar';
import { Card } from '@/shell/widgets/Card';
import { Gridview } from '@/shell/widgets/Gridview';
import { LoadFailure } from '@/shell/widgets/LoadFailure';
import { Screen } from '@/shell/widgets/Screen';
import { useWorkBusy } from '@/steps/upload/useWorkBusy';

import type { InspectionKind } from './kind';
import { noOwner, useInspection } from './useInspection';

/**
 * Resolves to true only for Discard. The flag changes the wording alone, telling the user whether
 * something not yet uploaded would be lost.
 */
const confirmDiscard = (areUnsent: boolean) =>
  confirm({
    title: 'Discard your entries?',
    text: `${areUnsent ? 'They have not all been uploaded.' : 'They are on the server already.'} If you keep them, they are here when you open this inspection again.`,
    no: 'Keep',
    yes: 'Discard',
    destructive: true,
  });

/** The first page after the scan: the asset, and the photos taken on arrival and before the work. */
export function ArrivalPage({ kind }: { kind: InspectionKind }) {
  const { row, work, hasOwner, title } = useInspection(kind);
  const photos = usePhotos(kind.photos, work.recordId);
  const [isUploading] = useWorkBusy(work);
  // The hook is optional; a kind without onArrival needs no preparation here.
  useWatch([], () => kind.onArrival?.(work));

  const openList = () => openRoute(kind.routes.list);
  const GoBackFunction = async () => {
    // Its entries are still needed to finish the upload.
    if (isUploading || unfinishedUpload(work)) return openList();
    // Read from the store at the moment of leaving, so entries made on later pages count too.
    // Readings are asked separately because they are not among the unsentEntries fields.
    const hasEntries = kind.unsentEntries.some((field) => getState()[field]) || kind.readings?.hasAny();
    if (!hasEntries || (await confirmDiscard(hasUnsentEntries(work)))) {
      // Also reached without a question when nothing was entered, so leftovers in the discarded
      // fields are cleared as well. The readings have their own discard, which needs the work they
      // belong to.
      resetFields([...kind.discarded, ...kind.unsentEntries]);
      kind.readings?.discard(work);
    }
    // Keep leads to the list too; the answer decides about the entries, not about leaving.
    openList();
  };

  return (
    <Screen
      title={title}
      onBack={() => void GoBackFunction()}
      onBackKey={goBack}
      footer={<BackNextBar onBack={openList} onNext={() => openRoute(kind.routes.readings)} nextDisabled={!hasOwner} />}
    >
      <Card>
        <Gridview title="Tag No " specvalue={row.AssetTagNo} icon={{ font: 'material', name: 'bookmark-border' }} />
        <Gridview title="Barcode / QR " specvalue={row.AssetBarcode} icon={{ name: 'qrcode' }} />
        <Gridview title="Equipment " specvalue={row.EquipmentName} lines={2} icon={{ font: 'material', name: 'tab-unselected' }} />
        <Gridview title="Division " specvalue={row.DivisionName} icon={{ name: 'format-line-spacing' }} />
        <Gridview title="Spot " specvalue={row.SpotName} lines={2} icon={{ font: 'material', name: 'business' }} />
      </Card>
      {hasOwner ? (
        <>
          <PhotoStripCard photos={photos} list="arrival" />
          <PhotoStripCard photos={photos} list="before" showsFailure={false} />
        </>
      ) : (
        <Card mandatory>
          <LoadFailure message={noOwner} />
        </Card>
      )}
    </Screen>
  );
}
