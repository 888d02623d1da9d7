/*
 * Summarises what was captured and runs the upload: first the inspection's record, then the
 * approval step, then the finish. The kind names the store fields and routes, while the spec adds
 * titles, the readings summary and the approval settings. Since the user may leave while the
 * upload runs, the code after each wait asks again which inspection and route are current before
 * it navigates or reports. A saved record with an unconfirmed approval is a state of its own,
 * which changes how Back behaves and can be finished later from the list.
 */
import { useState } from 'react';

import { useMediaFields } from '@/capture/photos/useMediaFields';
import { alert, failureText } from '@/shell/dialogs';
import { useIsMounted } from '@/shell/hooks/useIsMounted';
import { goBack, isCurrentRoute, navigation, openRoute } from '@/shell/navigation';
import { RefreshSessionToken } from '@/shell/service/token';
import { getState, useFields, useWatch } from '@/shell/store';
import { hasValue, sameId } from '@/shell/store/compare';
import type { Id } from '@/shell/store/records';
import { reloadOverviews, reloadWorkOrders } from '@/shell/store/reloadOverviews';
import { resetFields } from '@/shell/store/resetFields';
import { CommonMessages } from '@/shell/tables/CommonMessages';
import { ApproverSheet } from '@/steps/approval/ApproverSheet';
import { useApproval } from '@/steps/approval/useApproval';
import { confirmLeavingSaved } from '@/steps/record/confirmLeaving';
import { savedState } from '@/steps/record/uploadRecord';
import { stopped, toastStepFailure } from '@/steps/upload/runSteps';
import { UploadScreen } from '@/steps/upload/UploadScreen';
import { summaryLine, type SummaryGroup } from '@/steps/upload/UploadSummary';
import { useUpload } from '@/steps/upload/useUpload';

import type { InspectionKind } from './kind';
import { closeInLists } from './lists';
import { saveRecord } from './saveRecord';
import type { UploadSpec } from './uploadSpec';
import { useInspection } from './useInspection';

type Props = { kind: InspectionKind; spec: UploadSpec };

/** Shows what was captured, saves the inspection's record and routes its approval. */
export function UploadPage({ kind, spec }: Props) {
  const { fields } = kind;
  const { row, work, title } = useInspection(kind);
  const groups = useSummary(kind, spec, row.AssetBarcode);
  const approval = useApproval();
  // The initial value is read once, on opening, so an inspection saved during an earlier visit
  // starts out as saved.
  const [isSaved, setIsSaved] = useState(() => savedState(work) !== undefined);
  const isMounted = useIsMounted();
  useWatch([], RefreshSessionToken);

  const { busy, upload } = useUpload({
    work,
    saveRecord: async (_, state) => {
      const failure = await saveRecord(kind, spec, work, state);
      // Asks for the saved state instead of relying on `failure`, so the page and the lists follow
      // what has been recorded for this work even if the call also reports a failure.
      if (savedState(work)) {
        setIsSaved(true);
        closeInLists(kind, row);
      }
      return failure;
    },
    // An empty or zero document id is passed on as null.
    steps: () => [{ name: 'approval', run: () => approval.start(spec.approval, (row[spec.documentColumn] || null) as Id | null) }],
    finish: async ({ outcome }) => {
      // The reloads come before the message, so they do not wait for the user to close it.
      reloadOverviews('uploaded');
      reloadWorkOrders();
      await alert(`${kind.name} Upload`, CommonMessages.Workorderuploaded);
      // The user may be elsewhere by now. If this inspection is open again, leave it, or it could be saved twice.
      const [selected] = getState()[fields.selected];
      if (!sameId(selected?.DSMCreationAssetIDPK, row.DSMCreationAssetIDPK)) return;
      const { arrival, readings, completion, upload: page } = kind.routes;
      const route = navigation.getCurrentRoute();
      // The scanner route is shared, so its name alone does not show whose scan it is; the purpose
      // in its parameters has to match this kind.
      const isInScanner = route?.name === 'Scanner' && route.params.scanners === kind.scanPurpose;
      if (!isInScanner && ![arrival, readings, completion, page].some(isCurrentRoute)) return;
      openRoute('InspectionMainPage');
      // For these two outcomes the stored rows are emptied, so the list shows its loading state on
      // the next visit instead of the earlier rows.
      if (outcome === 'noFlow' || outcome === 'inInbox') resetFields([fields.all, fields.open, fields.closed]);
    },
    onFailure: (result) => {
      // The user may be in another inspection by now, where a toast would seem to be about that one.
      if (isMounted() || result === stopped) toastStepFailure(result);
      else void alert(`${title}: upload not finished`, `${failureText(result)}\nOpen it from the list to finish it.`);
    },
  });

  const confirmBack = async () => {
    const leaves = await confirmLeavingSaved(
      'The inspection is saved, but its approval request is not confirmed. Tap Upload to finish it, now or later from the list.',
    );
    // The upload may finish and navigate while the question is open. Without this second look at
    // the route, goBack would close whatever page came next.
    if (leaves && isCurrentRoute(kind.routes.upload)) goBack();
  };

  return (
    <UploadScreen
      title={title}
      groups={groups}
      busy={busy}
      onBack={isSaved ? () => void confirmBack() : undefined}
      canLeave
      onUpload={() => void upload()}
    >
      {approval.sheet && <ApproverSheet {...approval.sheet} />}
    </UploadScreen>
  );
}

/**
 * The text arrives with its bracket still open: two photos turn "1. After Image Added (" into "1.
 * After Image Added (2/5)". The line counts as done from the first photo on.
 */
const photoLine = (text: string, { length }: readonly unknown[]) => summaryLine(length > 0, `${text}${length}/5)`);

/**
 * Subscribes to the photo lists and the other captured fields, so the summary follows changes
 * while the page is open. The readings group comes from the spec, because the two kinds record
 * different things; a missing barcode leaves "1. " with nothing after it.
 */
function useSummary({ fields, photos }: InspectionKind, { titles, readings }: UploadSpec, barcode: Id | null | undefined): SummaryGroup[] {
  const { arrival, before, after } = photos.lists;
  const lists = useMediaFields(arrival.field, before.field, after.field);
  const state = useFields(fields.remark, fields.signature, 'InspectionLSParameterDetails', 'SwitchOSCheckStatus');
  return [
    {
      title: 'Arrived At Site :',
      lines: [
        photoLine('1. Arrived At Site Image Added (', lists[arrival.field]),
        photoLine('1. Before Image Added (', lists[before.field]),
      ],
    },
    { title: titles.barcode, lines: [summaryLine(hasValue(barcode), `1. ${barcode ?? ''}`)] },
    readings(state),
    { title: titles.after, lines: [photoLine('1. After Image Added (', lists[after.field])] },
    {
      title: titles.signature,
      lines: [
        summaryLine(state[fields.remark] !== '', '1. Technician Remark'),
        summaryLine(state[fields.signature].length > 0, '2. Technician Signature'),
      ],
    },
  ];
}
