import { resolveUnanswered, saveMedia } from '@/capture/media/mediaStore';
import { alert, failureText, noAnswer, showToast } from '@/shell/dialogs';
import { useBusy } from '@/shell/hooks/useBusy';
import { useIsMounted } from '@/shell/hooks/useIsMounted';
import { navigation, openRoute } from '@/shell/navigation';
import type { Routes } from '@/shell/navigation/routes';
import type { Answer } from '@/shell/service';
import { formatDateTime } from '@/shell/service/dates';
import { cdispatch } from '@/shell/store';
import { hasValue } from '@/shell/store/compare';
import { onLogout } from '@/shell/store/logout';
import { NewReloadToken } from '@/shell/store/reloadToken';
import type { AcknowledgementSignatureRecord } from '@/shell/store/rows/acknowledgement';

import { closedModules, idOf } from '../closedModules';
import { acknowledgementSlots, signatureMedium, signatureRecord, type Feedback } from '../records';
import { SubmitAcknowledgement } from '../requests';

type Params = Routes['CAWOListsFeedBack'];

/** The last signature sent under each work order, until it is acknowledged. An unanswered save outlives the page. */
const sentSignatures = new Map<string, AcknowledgementSignatureRecord>();
onLogout(() => sentSignatures.clear());

/** Whether the signing page is showing any of these work orders. The user may have left it and opened it again. */
function isBeingSigned({ WODetails, ShowListedWOModule: module }: Params): boolean {
  const route = navigation.getCurrentRoute();
  if (route?.name !== 'CAWOListsFeedBack') return false;
  const shown = route.params as Params;
  const ids = WODetails.map((row) => idOf(module, row));
  return shown.ShowListedWOModule === module && shown.WODetails.some((row) => ids.includes(idOf(module, row)));
}

/** Saves the signature, then acknowledges the work orders. A retry does not save the same drawing again. */
export function useSubmission(params: Params) {
  const { WODetails, ShowListedWOModule: module, CACountFindList } = params;
  const [busy, run] = useBusy('acknowledgement');
  const isMounted = useIsMounted();
  const owner = `${module} ${idOf(module, WODetails[0])}`;

  const keep = (record: AcknowledgementSignatureRecord) => {
    sentSignatures.set(owner, record);
    // Once the page is closed, the field may belong to a work order in progress.
    if (isMounted()) cdispatch({ type: closedModules[module].signatureField, payload: [record] });
    return record;
  };

  const UploadSignature = async (png: string): Promise<Answer<unknown> | undefined> => {
    const earlier = sentSignatures.get(owner);
    const drawn = signatureRecord(module, WODetails[0], png);
    const isUnchanged = earlier?.Base64 === drawn.Base64;
    if (isUnchanged && earlier.AdminImageIDPK !== null) return undefined;
    if (earlier && !isUnchanged) {
      // Both drawings have the same file name, so the earlier one must be identified before it can be mistaken for this one.
      const answer = await resolveUnanswered(signatureMedium(earlier, formatDateTime()));
      if (!answer.ok) return answer;
    }
    const answer = await saveMedia(signatureMedium(keep(drawn), formatDateTime()));
    if (answer.ok) keep({ ...drawn, AdminImageIDPK: answer.rows[0]?.IDPK ?? null });
    return answer;
  };

  const reportFailure = (reason: string) => (isMounted() ? showToast(reason) : void alert('The acknowledgement was not confirmed', reason));

  const submit = (feedback: Feedback, exportPng: () => Promise<string>) =>
    run(async () => {
      const saved = await UploadSignature(await exportPng());
      if (saved && !saved.ok) return reportFailure(failureText(saved));
      const signatureId = sentSignatures.get(owner)?.AdminImageIDPK;
      if (!hasValue(signatureId)) return reportFailure(noAnswer);
      const answer = await SubmitAcknowledgement(acknowledgementSlots(module, WODetails, feedback, signatureId));
      if (!answer.ok) return reportFailure(failureText(answer));
      sentSignatures.delete(owner);
      void alert('FeedBack Submitted');
      if (isBeingSigned(params)) openRoute('CAWOAcknowledgement', { CACountFindList });
      cdispatch({ type: 'FeedBackReload', payload: NewReloadToken() });
    });

  return [busy, submit] as const;
}
