/*
 * Shows a finished stage record with cards that open its employees, approvals, media and
 * materials. `useStageRecord` loads everything, the media list is split by kind here, and one
 * `sheet` state decides which list is open on top. Until the record itself has loaded, a loading
 * or failure state takes the place of the cards; each other list reports its own failure when its
 * card is tapped.
 */
import { useState } from 'react';

import { PictureViewer } from '@/capture/photos/PictureViewer';
import { showToast } from '@/shell/dialogs';
import type { Load } from '@/shell/hooks/useLoad';
import { openRoute, useParams } from '@/shell/navigation';
import { getState } from '@/shell/store';
import { isPositive } from '@/shell/store/compare';
import { IconNames } from '@/shell/tables/IconNames';
import { EmptyState } from '@/shell/widgets/EmptyState';
import { LinkCard } from '@/shell/widgets/LinkCard';
import { Screen } from '@/shell/widgets/Screen';
import { Sheet } from '@/shell/widgets/Sheet';
import { SheetBody } from '@/shell/widgets/SheetBody';
import { EmployeeTable } from '@/steps/employees/EmployeeTable';

import { AudioSheet, ofKind, VideoSheet } from '../MediaSheets';
import { RecordSummary } from './RecordSummary';
import { approvalColumns, materialColumns, recordViews } from './recordViews';
import { RowsSheet } from './RowsSheet';
import { useStageRecord } from './useStageRecord';

/**
 * One name at a time is kept in state, so two sheets cannot be open together.
 */
type SheetName = 'employees' | 'approvals' | 'pictures' | 'audio' | 'video' | 'materials';

const icon = { font: 'material', name: IconNames.bookmarkoutline } as const;

/** The analysis or execution record of the selected work order. Read-only. */
export function BdmAnalysisdetails() {
  const params = useParams('BdmAnalysisdetails');
  // Read once: the check-point view returns here with parameters of its own.
  const [{ stage, row }] = useState(() => ({ stage: params.stage, row: getState().SelectedCCmComplaint[0] }));
  // The stage from the route picks the form, keys and columns; "exeopen" is the analysis record
  // and "execlose" the execution record.
  const view = recordViews[stage];
  const isAnalysis = stage === 'exeopen';
  // Without a selected work order the requests go out with the id "0".
  const { record, media, employees, approvals, materials, reloadFailed } = useStageRecord(view, row?.ComplaintIDPK ?? '0');
  const [sheet, setSheet] = useState<SheetName>();
  const close = () => setSheet(undefined);

  // Signatures are shown among the pictures, so a record with 2 images and 1 signature counts 3.
  const pictures = ofKind(media.rows, 'image', 'sign');
  const audios = ofKind(media.rows, 'audio');
  const videos = ofKind(media.rows, 'video');

  /** The props of a card that opens a sheet. A list that failed to load is not reported as empty. */
  const opens = (name: SheetName, source: Omit<Load<unknown>, 'load'>, emptyText: string, rows = source.rows) => ({
    icon,
    busy: source.loading,
    // The order of these checks matters. A tap during loading does nothing, since an empty list
    // means nothing yet. Rows that are there open the sheet even if the source also has a failure.
    // With no rows, the failure text wins over the empty text.
    onPress: () => {
      if (source.loading) return;
      if (rows.length > 0) return setSheet(name);
      showToast(source.failure ?? emptyText);
      // A tap on a failed card is also its retry, and it reloads whatever else has failed. A list
      // that is truly empty is not requested again.
      if (source.failure) void reloadFailed();
    },
  });
  // The three media cards share one load but each has its own rows, so the filtered list is passed
  // in place of `media.rows`. With 2 pictures and no audio, the picture card opens its sheet while
  // the audio card shows its empty text. After a failure the count is left undefined rather than
  // shown as 0.
  const opensMedia = (name: SheetName, rows: readonly unknown[], emptyText: string) => ({
    ...opens(name, media, emptyText, rows),
    count: media.failure ? undefined : rows.length,
  });

  // Pulling to refresh repeats the failed loads and leaves the lists that arrived as they are.
  return (
    <Screen title="Analysis Details" onRefresh={reloadFailed}>
      {record.loading || record.failure ? (
        <EmptyState inPage loading={record.loading} failure={record.failure} onRetry={() => void reloadFailed()} />
      ) : (
        <>
          <RecordSummary view={view} record={record.rows[0]} isAssetRelated={isPositive(row?.AssetID)} showsIntimation={isAnalysis} />
          <LinkCard title="Assisted Employee" {...opens('employees', employees, 'There is no Assisted Employee.')} />
          <LinkCard title="Approval Details" {...opens('approvals', approvals, 'There is no approval requests.')} />
          <LinkCard title="Analysis Images              " {...opensMedia('pictures', pictures, 'There is no analysis image.')} />
          <LinkCard title="Analysis Audio              " {...opensMedia('audio', audios, 'There is no analysis audio.')} />
          <LinkCard title="Analysis Video              " {...opensMedia('video', videos, 'There is no analysis video.')} />
          {isAnalysis && <LinkCard icon={icon} title="CheckPoints Details" onPress={() => openRoute('BDMEXECheckpoints')} />}
          <LinkCard title="Material Request" {...opens('materials', materials, 'There is no material requests.')} />
        </>
      )}
      {sheet === 'employees' && (
        <Sheet title="Assisted Employee" onClose={close}>
          <SheetBody>
            <EmployeeTable heading={null} names={employees.rows.map(({ FirstName }) => FirstName)} />
          </SheetBody>
        </Sheet>
      )}
      {sheet === 'approvals' && <RowsSheet title="Approval Details" rows={approvals.rows} columns={approvalColumns} onClose={close} />}
      {sheet === 'materials' && <RowsSheet title="Material Details" rows={materials.rows} columns={materialColumns} onClose={close} />}
      {sheet === 'pictures' && <PictureViewer title="Analysis Images" pictures={pictures.map(({ ImgPath }) => ImgPath)} onClose={close} />}
      {sheet === 'audio' && <AudioSheet rows={audios} onlyByCross onClose={close} />}
      {sheet === 'video' && <VideoSheet rows={videos.slice(0, 1)} autoPlay={false} onlyByCross onClose={close} />}
    </Screen>
  );
}
