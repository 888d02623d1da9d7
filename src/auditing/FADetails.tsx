/*
 * Takes the auditor's remarks and signature, and meanwhile repeats the checklist save that the
 * page before started without waiting. Each way off the page passes through `afterSigning`, so
 * that a drawn signature is dealt with before the route changes. Next leads to the feedback page
 * or straight to the upload, depending on the occupant rule.
 */
import { useNavigation } from '@react-navigation/native';

import { currentWork } from '@/capture/currentWork/work';
import { useSignatureFirst } from '@/capture/signature/useSignatureFirst';
import { signOffRefusal, type SignOff } from '@/scheduled/signOff';
import { SignOffFields } from '@/scheduled/SignOffFields';
import { refuse, toastFailure } from '@/shell/dialogs';
import { useBusy } from '@/shell/hooks/useBusy';
import { goBack, openRoute } from '@/shell/navigation';
import { getState, useWatch } from '@/shell/store';
import { BackNextBar } from '@/shell/widgets/BackNextBar';
import { Screen } from '@/shell/widgets/Screen';

import { auditorSignature, retrySignature, useAuditTitle } from './auditWork';
import { ensureOccupantRule, isOccupantRequired } from './occupantRule';
import { SaveChecklist } from './records/checklistRecord';

const signOff: SignOff = { signer: 'Auditor', remarksField: 'PPMEmpFeedBack', signature: auditorSignature };

async function resendChecklist() {
  const work = currentWork();
  if (!work) return;
  const answer = await SaveChecklist(work);
  // A failure is reported only if the checklist page has handed over rows. Otherwise it passes
  // silently.
  if (!answer.ok && getState().PPMCheckpoints.length > 0) toastFailure(answer);
}

/** The page after the checklist: the auditor's remarks and signature. */
export function FADetails() {
  const title = useAuditTitle();
  const [signatureRef, afterSigning] = useSignatureFirst();
  const [busy, run] = useBusy();
  const { isFocused } = useNavigation();
  useWatch([], () => {
    void resendChecklist();
    retrySignature(auditorSignature);
  });

  const goOn = async () => {
    // The rule is awaited first because `isOccupantRequired` is read right after it. The user may
    // have left during the wait, and without the focus check a late answer would pull them to
    // another page.
    if ((await ensureOccupantRule()) && isFocused()) openRoute(isOccupantRequired() ? 'FAFeedback' : 'FAUpload');
  };

  const nextpage = () => {
    const state = getState();
    if (refuse(signOffRefusal(signOff, state))) return;
    // The first tap after drawing only saves the signature and shows it.
    const wasSigned = state.FATechSign.length > 0;
    // `wasSigned` comes from the state before `afterSigning` and must stay so: read inside the
    // callback, it could already see the signature just saved, and the first tap would go on at
    // once.
    afterSigning(() => wasSigned && run(goOn));
  };

  return (
    <Screen
      title={title}
      onBack={() => afterSigning(goBack)}
      footer={<BackNextBar onBack={() => afterSigning(() => openRoute('FAAnalysis'))} onNext={nextpage} nextBusy={busy} />}
    >
      <SignOffFields {...signOff} signatureRef={signatureRef} />
    </Screen>
  );
}
