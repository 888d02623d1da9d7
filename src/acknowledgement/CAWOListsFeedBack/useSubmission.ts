import { useRef } from 'react';

import { resolveUnanswered, saveMedia, type Medium, type SaveAnswer } from '@/capture/media/mediaStore';
import { alert, failureText, noAnswer, showToast } from '@/shell/dialogs';
import { useBusy } from '@/shell/hooks/useBusy';
import { useIsMounted } from '@/shell/hooks/useIsMounted';
import { navigation, openRoute } from '@/shell/navigation';
import type { Routes } from '@/shell/navigation/routes';
import { cdispatch } from '@/shell/store';
import { hasValue } from '@/shell/store/compare';
import { onLogout } from '@/shell/store/logout';
import { NewReloadToken } from '@/shell/store/reloadToken';

import { idOf } from '../closedModules';
import { acknowledgementSlots, signatureMedium, type Feedback } from '../records';
import { SubmitAcknowledgement } from '../requests';

type Params = Routes['CAWOListsFeedBack'];

/** The latest signature sent. If that got no answer, the service may have it, also after the page was closed. */
let lastSent: Medium | undefined;
onLogout(() => (lastSent = undefined));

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
  const saved = useRef<{ source: string; answer: SaveAnswer }>(undefined);

  const UploadSignature = async (png: string): Promise<SaveAnswer> => {
    const medium = signatureMedium(module, WODetails[0], png);
    if (saved.current?.source === medium.source) return saved.current.answer;
    if (lastSent && lastSent.source !== medium.source) {
      // Both drawings can have the same file name, so the earlier one must be identified before it can be mistaken for this one.
      const earlier = await resolveUnanswered(lastSent);
      if (!earlier.ok) return earlier;
    }
    lastSent = medium;
    const answer = await saveMedia(medium);
    if (answer.ok && hasValue(answer.rows[0]?.IDPK)) saved.current = { source: medium.source, answer };
    return answer;
  };

  const reportFailure = (reason: string) => (isMounted() ? showToast(reason) : void alert('The acknowledgement was not confirmed', reason));

  const submit = (feedback: Feedback, exportPng: () => Promise<string>) =>
    run(async () => {
      const signature = await UploadSignature(await exportPng());
      if (!signature.ok) return reportFailure(failureText(signature));
      const signatureId = signature.rows[0]?.IDPK;
      if (!hasValue(signatureId)) return reportFailure(noAnswer);
      const answer = await SubmitAcknowledgement(acknowledgementSlots(module, WODetails, feedback, signatureId));
      if (!answer.ok) return reportFailure(failureText(answer));
      void alert('FeedBack Submitted');
      if (isBeingSigned(params)) openRoute('CAWOAcknowledgement', { CACountFindList });
      cdispatch({ type: 'FeedBackReload', payload: NewReloadToken() });
    });

  return [busy, submit] as const;
}
