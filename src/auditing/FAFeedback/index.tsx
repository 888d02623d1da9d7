/*
 * Collects the occupant's contact data, stars, remarks and signature and sends them as one record.
 * What is typed lives in the store and not in the page, so it outlasts a visit, and the record the
 * service holds only fills the gaps on screen. Complete checks the rules, lets the signature
 * finish, then saves and moves on to the upload, unless the user has left or changed something
 * meanwhile.
 */
import { useState } from 'react';

import { currentWork } from '@/capture/currentWork/work';
import { SignatureArea } from '@/capture/signature/SignatureArea';
import { useSignatureFirst } from '@/capture/signature/useSignatureFirst';
import { alert, refuse, showToast, toastFailure } from '@/shell/dialogs';
import { useBusy } from '@/shell/hooks/useBusy';
import { goBack, isCurrentRoute, openRoute } from '@/shell/navigation';
import { RefreshSessionToken } from '@/shell/service/token';
import { cdispatch, getState, useFields, useWatch } from '@/shell/store';
import { isPositive } from '@/shell/store/compare';
import { Card } from '@/shell/widgets/Card';
import { Footer } from '@/shell/widgets/Footer';
import { RemarksField } from '@/shell/widgets/RemarksField';
import { Screen } from '@/shell/widgets/Screen';
import { ContactFields, type Contact } from '@/steps/occupant/ContactFields';
import { Rating } from '@/steps/occupant/Rating';

import { occupantSignature, retrySignature, selectedAudit, useAuditTitle } from '../auditWork';
import { LoadOccupantDetails, SaveOccupantDetails } from '../records/occupantDetails';
import { answerFields } from '../records/occupantRecord';
import { feedbackRefusal, isAllowedText } from './feedbackRules';

/**
 * Each part of the contact maps to a store field, whose name is also the action type that sets it.
 */
const contactFields = { name: 'OccupantNameAdd', email: 'OccupantEmailAdd', mobile: 'OccupantContactAdd' } as const;

function changeContact(part: keyof Contact, text: string) {
  // Only the name is filtered while typing, and a refused text leaves the field as it was. Address
  // and number are stored as typed and checked on Complete.
  if (part !== 'name' || isAllowedText(text)) cdispatch({ type: contactFields[part], payload: text });
}

function changeRemarks(text: string) {
  if (isAllowedText(text)) cdispatch({ type: 'CCMFeedBack', payload: text });
}

const Feedbackrating = (stars: string | number) => cdispatch({ type: 'CCMRatings', payload: stars });

/** The occupant's feedback on an audit. Empty fields show, and keep, what the service already holds. */
export function FAFeedback() {
  const title = useAuditTitle();
  const state = useFields(...answerFields, 'OccupantDetailsData', 'StarRating');
  // Undefined as long as no record is held, which is why every use below has a fallback.
  const [stored] = state.OccupantDetailsData;
  // Kept from the first render, so that `save` can tell whether another work has become the
  // current one since.
  const [work] = useState(currentWork);
  const [saving, run] = useBusy(`audit feedback ${work?.key}`);
  const [signatureRef, afterSigning] = useSignatureFirst();

  useWatch([], () => {
    void RefreshSessionToken();
    retrySignature(occupantSignature);
    cdispatch({ type: 'SignDrag', payload: false });
    // Stars given on an earlier visit to this page are not saved yet.
    if (!isPositive(getState().CCMRatings)) Feedbackrating(stored?.RMCCMOccupantRating ?? 0);
  });

  const save = async () => {
    if (!work) return;
    const audit = selectedAudit();
    // The state as it was sent, kept for the comparison after the answer has arrived.
    const sent = getState();
    const answer = await SaveOccupantDetails(work, audit, sent);
    // The outcome 'none' gets a toast. Any other failure opens an alert with the error, or with
    // the message if the error is empty.
    if (answer.outcome === 'none') return toastFailure(answer);
    if (!answer.ok) return void alert('not Uploaded', answer.error || answer.message);
    // Reloads the held record before the check below, so this happens even if the user has already
    // gone elsewhere.
    void LoadOccupantDetails(audit);
    // The request can outlast the page. Without this check a late answer would open the upload
    // page over whatever the user is doing now.
    if (work !== currentWork() || !isCurrentRoute('FAFeedback')) return;
    // If the remarks grow from 'Good' to 'Good work' during the request, the two states differ,
    // and the user stays here to tap Complete again. Going on would leave the longer text unsent.
    const hasChanged = answerFields.some((field) => getState()[field] !== sent[field]);
    if (hasChanged) showToast('What you have changed meanwhile is not saved yet.');
    else openRoute('FAUpload');
  };

  const Onupload = () => {
    // The rules come first, so a refused form starts no save. `save` reads the state itself and
    // not a copy from the time of the tap, so it sends what the store holds once the signature is
    // done.
    if (!refuse(feedbackRefusal(getState(), selectedAudit()), alert)) afterSigning(() => void run(save));
  };

  // Held remarks are shown while nothing is typed, but the counter follows the typed text only, so
  // it can read 0 above a filled field.
  return (
    <Screen title={title} onBack={() => afterSigning(goBack)} footer={<Footer title="Complete" busy={saving} nextBtn={Onupload} />}>
      <Card>
        <ContactFields
          titles={{ name: 'Enter Occupant Name *' }}
          value={{ name: state.OccupantNameAdd, email: state.OccupantEmailAdd, mobile: state.OccupantContactAdd }}
          fallback={{
            name: stored?.RMCCMOccupantName ?? '',
            email: stored?.RMCCMOccupEmail ?? '',
            mobile: String(stored?.RMCCMOccupContactNo ?? ''),
          }}
          onChange={changeContact}
        />
      </Card>
      <Card>
        <Rating scale={state.StarRating} value={state.CCMRatings} onChange={Feedbackrating} />
      </Card>
      <Card>
        <RemarksField
          name="remarks"
          title="Occupant Remarks *"
          max={250}
          value={state.CCMFeedBack || (stored?.RMCCMOccupantRemarks ?? '')}
          count={state.CCMFeedBack.length}
          onChangeText={changeRemarks}
        />
      </Card>
      <Card>
        <SignatureArea ref={signatureRef} title="Occupant Signature *" {...occupantSignature} />
      </Card>
    </Screen>
  );
}
