import { SignatureArea } from '@/capture/signature/SignatureArea';
import { useSignatureFirst } from '@/capture/signature/useSignatureFirst';
import { goBack, openRoute, useParams } from '@/shell/navigation';
import { cleanText } from '@/shell/service/cleanText';
import { RefreshSessionToken } from '@/shell/service/token';
import { cdispatch, useFields, useWatch } from '@/shell/store';
import { Card } from '@/shell/widgets/Card';
import { Footer } from '@/shell/widgets/Footer';
import { RemarksField } from '@/shell/widgets/RemarksField';
import { Screen } from '@/shell/widgets/Screen';
import { Rating } from '@/steps/occupant/Rating';

import { stageTitle } from '../stages';
import { OccupantDetails } from './OccupantDetails';
import { OccupantQuestions } from './OccupantQuestions';

const stages = {
  analysis: { signature: { ModFormID: 700, ImgCode: '4' }, upload: 'BdmAnalysisUpload' },
  execution: { signature: { ModFormID: 701, ImgCode: '25' }, upload: 'BDMExecutionUpload' },
} as const;

/** The occupant's feedback on either stage. Nothing is required, and everything but the signature is sent by the upload. */
export function BDMFeedback() {
  const stage = useParams('BDMFeedback').Exexution ? 'execution' : 'analysis';
  const { SelectedCCmComplaint, StarRating, CCMRatings, CCMFeedBack } = useFields(
    'SelectedCCmComplaint',
    'StarRating',
    'CCMRatings',
    'CCMFeedBack',
  );
  const [signatureRef, afterSigning] = useSignatureFirst();

  useWatch([], () => {
    void RefreshSessionToken();
    cdispatch({ type: 'SignDrag', payload: false });
  });

  return (
    <Screen
      title={stageTitle(stage, SelectedCCmComplaint[0])}
      onBack={() => afterSigning(goBack)}
      footer={<Footer title="Complete" nextBtn={() => afterSigning(() => openRoute(stages[stage].upload))} />}
    >
      <Card apart>
        <OccupantDetails nameCleaning={stage === 'execution' ? cleanText : undefined} />
        <Rating scale={StarRating} value={CCMRatings} onChange={(payload) => cdispatch({ type: 'CCMRatings', payload })} />
      </Card>
      <Card>
        <RemarksField
          title="Occupant Remarks"
          value={CCMFeedBack}
          max={250}
          cleaning={cleanText}
          onChangeText={(payload) => cdispatch({ type: 'CCMFeedBack', payload })}
        />
      </Card>
      <Card>
        <SignatureArea ref={signatureRef} title="Occupant Signature" value="2" param="occupant" {...stages[stage].signature} />
      </Card>
      <OccupantQuestions />
    </Screen>
  );
}
