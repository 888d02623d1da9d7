/*
 * Collects the after photos, the remark and the signature, and lets the user on to the upload once
 * remark and signature are there. Everything captured goes into the store under fields named by
 * the inspection kind, from where the upload page reads it. Both ways out pass through
 * afterSigning, so navigation is handed over as a callback and not run directly.
 */
import { PhotoStripCard } from '@/capture/photos/PhotoStrip';
import { usePhotos } from '@/capture/photos/usePhotos';
import { SignatureArea } from '@/capture/signature/SignatureArea';
import { useSignatureFirst } from '@/capture/signature/useSignatureFirst';
import { alert, refuse } from '@/shell/dialogs';
import { openRoute } from '@/shell/navigation';
import { isEmptyWhenSent } from '@/shell/service/cleanText';
import { cdispatch, getState, useFields, useWatch } from '@/shell/store';
import { BackNextBar } from '@/shell/widgets/BackNextBar';
import { Card } from '@/shell/widgets/Card';
import { Mytextinput } from '@/shell/widgets/Mytextinput';
import { Screen } from '@/shell/widgets/Screen';

import type { InspectionKind } from './kind';
import { useInspection } from './useInspection';

/** The last page before the upload: after photos, the technician's remarks and signature. */
export function CompletionPage({ kind }: { kind: InspectionKind }) {
  const { fields, routes } = kind;
  const { work, title } = useInspection(kind);
  const photos = usePhotos(kind.photos, work.recordId);
  const remark = useFields(fields.remark)[fields.remark];
  // The first value is the ref given to the signature area below; the second wraps navigation and
  // works together with that area.
  const [signature, afterSigning] = useSignatureFirst();
  useWatch([], () => kind.onCompletion?.());

  const back = () => afterSigning(() => openRoute(routes.readings));
  // The remark is examined first, so a user who has filled in neither sees one message at a time.
  // It is judged with the same sentRemark rule that the input receives as its cleaning. The
  // signature counts only when its field holds exactly 'ok', read from the store at the moment of
  // the press.
  const next = () => {
    if (isEmptyWhenSent(remark, kind.sentRemark)) refuse(['remarks', 'Technician remarks is empty'], alert);
    else if (getState()[fields.signed] !== 'ok') refuse(['signature', 'Technician signature should not be empty'], alert);
    else afterSigning(() => openRoute(routes.upload));
  };

  return (
    <Screen title={title} onBack={back} footer={<BackNextBar onBack={back} onNext={next} />}>
      <PhotoStripCard photos={photos} list="after" />
      <Card>
        <Mytextinput
          name="remarks"
          title="Technician Remarks *"
          value={remark}
          onChangeText={(payload) => cdispatch({ type: fields.remark, payload })}
          multiline
          numberOfLines={5}
          maxLength={250}
          cleaning={kind.sentRemark}
        />
      </Card>
      <Card>
        <SignatureArea
          ref={signature}
          title="Technician Signature *"
          value={kind.signature.slot}
          param="Tech"
          ImgCode={kind.signature.code}
          ModFormID={kind.photos.form}
          owner={work.recordId}
        />
      </Card>
    </Screen>
  );
}
