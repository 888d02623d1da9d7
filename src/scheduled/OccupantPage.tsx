/*
 * Collects the occupant's contact details, rating, remarks and signature on one form. Contact,
 * rating and remarks are read from the store and written back on each change, so the page keeps no
 * copy that could be lost on leaving. Complete checks the contact, passes through the signature
 * step, calls onComplete and opens the upload page, in that order.
 */
import type { Drawing } from '@/capture/signature/signature';
import { SignatureArea } from '@/capture/signature/SignatureArea';
import { useSignatureFirst } from '@/capture/signature/useSignatureFirst';
import { refuse } from '@/shell/dialogs';
import { goBack, openRoute } from '@/shell/navigation';
import { RefreshSessionToken } from '@/shell/service/token';
import { cdispatch, useFields, useWatch } from '@/shell/store';
import { Card } from '@/shell/widgets/Card';
import type { Cleaning } from '@/shell/widgets/cleaningNotice';
import { Footer } from '@/shell/widgets/Footer';
import { RemarksField } from '@/shell/widgets/RemarksField';
import { Screen } from '@/shell/widgets/Screen';
import { ContactFields } from '@/steps/occupant/ContactFields';
import { Rating } from '@/steps/occupant/Rating';

import { contactRefusal } from './contactRefusal';
import type { ScheduledModule } from './scheduledModule';
import { useSelectedRow } from './useSelectedRow';

type Props = {
  module: ScheduledModule;
  signature: Drawing;
  /** The cleaning that the module's record gives the occupant's name and remarks. */
  cleaning?: Cleaning;
  /** Called when the answers have passed their checks, for a module that saves them before the upload. */
  onComplete?(): void;
};

/**
 * Translates the part names of ContactFields into store action types. The names don't match
 * throughout: mobile is kept in OccupantContactAdd. The const assertion keeps the literal types,
 * so contactFields[part] stays one of these three names and not just a string.
 */
const contactFields = { name: 'OccupantNameAdd', email: 'OccupantEmailAdd', mobile: 'OccupantContactAdd' } as const;

/** The occupant's feedback. The answers stay in the store and travel with the technician record. */
export function OccupantPage({ module, signature, cleaning, onComplete }: Props) {
  const { occupantRemarks, rating } = module.fields;
  const row = useSelectedRow();
  // StarRating supplies the scale of the rating, while the chosen stars are in the module's own
  // rating field. Mixing up the two would overwrite the scale with an answer.
  const state = useFields('OccupantNameAdd', 'OccupantEmailAdd', 'OccupantContactAdd', 'StarRating', occupantRemarks, rating);
  const contact = { name: state.OccupantNameAdd, email: state.OccupantEmailAdd, mobile: state.OccupantContactAdd };
  const [signatureRef, afterSigning] = useSignatureFirst();

  // The token refresh is not awaited, so the form can be filled in while it runs.
  useWatch([], () => {
    void RefreshSessionToken();
    cdispatch({ type: 'SignDrag', payload: false });
  });

  const Onupload = () => {
    // An empty form passes. A mobile number of '12345' passes beside an empty e-mail but is
    // refused beside a valid one, because its 5 characters are fewer than 7.
    if (refuse(contactRefusal(contact))) return;
    // onComplete comes before the navigation, so a module's save has been called before the upload
    // page is requested. It returns nothing to wait for, so the page change can't depend on its
    // outcome.
    afterSigning(() => {
      onComplete?.();
      openRoute(module.routes.upload);
    });
  };

  return (
    <Screen title={module.title(row)} onBack={() => afterSigning(goBack)} footer={<Footer title="Complete" nextBtn={Onupload} />}>
      <Card>
        <ContactFields
          value={contact}
          nameCleaning={cleaning}
          onChange={(part, text) => cdispatch({ type: contactFields[part], payload: text })}
        />
      </Card>
      <Card>
        <Rating scale={state.StarRating} value={state[rating]} onChange={(stars) => cdispatch({ type: rating, payload: stars })} />
      </Card>
      <Card>
        <RemarksField
          title="Occupant Remarks"
          max={250}
          cleaning={cleaning}
          value={state[occupantRemarks]}
          onChangeText={(text) => cdispatch({ type: occupantRemarks, payload: text })}
        />
      </Card>
      <Card>
        <SignatureArea ref={signatureRef} title="Occupant Signature" {...signature} />
      </Card>
    </Screen>
  );
}
