/*
 * Lets the technician decide whether the analysis closes the work order, and collects the closing
 * entries and signature. The choice lives in the store rather than in the component, so it
 * survives a move to another page. Both ways out go through afterSigning, and going on also needs
 * the closing checks to pass. The choice then decides whether the occupant's feedback page comes
 * before the upload.
 */
import { StyleSheet, View } from 'react-native';

import { DeleteSignature } from '@/capture/signature/signature';
import { useSignatureFirst } from '@/capture/signature/useSignatureFirst';
import { alert, refuse } from '@/shell/dialogs';
import { openRoute } from '@/shell/navigation';
import { cdispatch, getState, useFields, useWatch } from '@/shell/store';
import { space } from '@/shell/theme/look';
import { AppText } from '@/shell/widgets/AppText';
import { BackNextBar } from '@/shell/widgets/BackNextBar';
import { Card } from '@/shell/widgets/Card';
import { RadioRow } from '@/shell/widgets/ChoiceRow';
import { Screen } from '@/shell/widgets/Screen';

import { analysisClosingRefusal, asksForOccupant } from './closingChecks';
import { ClosingSection } from './ClosingSection';
import { closingLists } from './pickLists/lists';
import { stageTitle } from './stages';

/**
 * Keeps two fields in step that hold the same choice in different forms: closing gives "Yes" and
 * "1", keeping open gives "No" and "0". Change the choice through this function, or the two can
 * disagree.
 */
function setClosing(closes: boolean) {
  cdispatch({ type: 'IntimatetoClose', payload: closes ? 'Yes' : 'No' });
  cdispatch({ type: 'IsAnaliyseClosed', payload: closes ? '1' : '0' });
}

/** The occupant's feedback belongs to a closed work order only. */
function discardOccupantFeedback() {
  cdispatch({ type: 'CCMFeedBack', payload: '' });
  cdispatch({ type: 'CCMRatings', payload: '' });
  void DeleteSignature('2');
}

/** The second page of the analysis: whether it closes the work order, with the technician's remarks and signature. */
export function BDMAnalysis2() {
  const { SelectedCCmComplaint, IntimatetoClose } = useFields('SelectedCCmComplaint', 'IntimatetoClose');
  // Anything except "No" counts as closing, so a work order without a choice yet starts on
  // "Close".
  const closes = IntimatetoClose !== 'No';
  const [signatureRef, afterSigning] = useSignatureFirst();
  // Writes the preselected choice to the store, so that both fields are filled even if the user
  // never touches the radio buttons.
  useWatch([], () => setClosing(closes));

  // Choosing "No" drops the feedback at once. Going back to "Close" does not restore it, so the
  // occupant would have to enter it again.
  const keepOpen = () => {
    setClosing(false);
    discardOccupantFeedback();
  };

  const back = () => afterSigning(() => openRoute('BdmAnalysis'));
  const nextpage = () => {
    // The checks run before the signature step, so a refused page stays open with nothing started.
    // They read the state at the moment of the press, not that of the last render.
    if (refuse(analysisClosingRefusal(getState()), alert)) return;
    afterSigning(() => openRoute(closes && asksForOccupant(getState()) ? 'BDMFeedback' : 'BdmAnalysisUpload', { Exexution: false }));
  };

  return (
    <Screen title={stageTitle('analysis', SelectedCCmComplaint[0])} onBack={back} footer={<BackNextBar onBack={back} onNext={nextpage} />}>
      <Card>
        <View role="radiogroup" accessibilityLabel="Intimate to Close/No" style={styles.intimation}>
          <AppText kind="label" style={styles.question}>
            Intimate to Close/No
          </AppText>
          <RadioRow label="Close" chosen={closes} onChoose={() => setClosing(true)} />
          <RadioRow label="No" chosen={!closes} onChoose={keepOpen} />
        </View>
      </Card>
      <ClosingSection
        lists={closes ? closingLists : undefined}
        signature={{ value: '1', ImgCode: '3', ModFormID: 700 }}
        signatureRef={signatureRef}
        keepsDictationOpen
      />
    </Screen>
  );
}

const styles = StyleSheet.create({
  intimation: { flexDirection: 'row', alignItems: 'center', gap: space.sheet, marginVertical: -space.pair },
  question: { flex: 1 },
});
