/*
 * Turns a code, read by the camera or typed, into a decision about where the user goes next.
 * `read` and `goOn` each get a decision for the route's purpose, and `follow` carries it out until
 * it ends in a refusal, a way back or another route. Steps that need the service share one
 * request, which is dropped when the user switches the input or leaves. The barcode status and the
 * selected rows live in the store, the typed code and the open panels in local state.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { CodeCamera } from '@/capture/codes/CodeCamera';
import { alert, refuse, showToast } from '@/shell/dialogs';
import { useLoad } from '@/shell/hooks/useLoad';
import { goBack, openRoute, useParams } from '@/shell/navigation';
import { cdispatch, getState, useFields } from '@/shell/store';
import type { BarcodeStatusRow } from '@/shell/store/records';
import { IconNames } from '@/shell/tables/IconNames';
import { space } from '@/shell/theme/look';
import { AppText } from '@/shell/widgets/AppText';
import { Button } from '@/shell/widgets/Button';
import { IconButton } from '@/shell/widgets/IconButton';
import { Screen } from '@/shell/widgets/Screen';
import { MissingAssetSheet } from '@/workorders/MissingAssetSheet';
import { actionKey, useActionState } from '@/workorders/workOrderActions';

import { keepAsset, takeAsset, validateCode } from './breakdownAsset';
import { barcodeStatuses } from './requests';
import { decideCode, decideStatus, purposeOf, type Decision } from './scanDecision';
import { ScannedFor } from './ScannedFor';
import { ScanStatus } from './ScanStatus';
import { TypedCode } from './TypedCode';
import { useScanMessage } from './useScanMessage';
import { useSingleRequest } from './useSingleRequest';

/** The scanner that precedes a work order, an inspection or an asset. */
export function Scanner() {
  const params = useParams('Scanner');
  const { scanners: purpose, nav } = params;
  const { next, anyCode, canBeMissing, inspection, validatedByService } = purposeOf(purpose);
  const canType = next !== undefined && !anyCode;
  const { BarCodeStatusID, ...rows } = useFields(
    'BarCodeStatusID',
    'SelectedCCmComplaint',
    'SelectedIMLSComplaint',
    'SelectedIMOSComplaint',
  );
  const workOrder = rows.SelectedCCmComplaint[0];
  // Without an inspection this is the same row as `workOrder`.
  const expected = rows[inspection ?? 'SelectedCCmComplaint'][0];
  const screen = useNavigation();
  const strip = useScanMessage();
  const [hasCamera, setHasCamera] = useState(true);
  const [typing, setTyping] = useState(false);
  const [isMissing, setIsMissing] = useState(false);
  const [typedCode, setTypedCode] = useState('');
  const statuses = useLoad<BarcodeStatusRow>();
  // An answer counts only while the scanner has the focus and the same row is selected. Rows are
  // compared by identity, so a reloaded copy of the work order counts as another one.
  const question = useSingleRequest(() => screen.isFocused() && getState().SelectedCCmComplaint[0] === workOrder);

  // A missing-asset report ends the work order, so it can't be started during or after one.
  const { running, staleRow } = useActionState(actionKey(workOrder ?? {}));
  // Without the check for undefined, a missing work order would equal a missing `staleRow` and
  // count as reported.
  const isReported = canBeMissing === true && (running === 'assetMissing' || (workOrder !== undefined && staleRow === workOrder));

  // In the `home` purpose this deselects the work order, which changes `workOrder` and runs the
  // effect again. The second run finds nothing selected, so it ends there.
  const reset = useEffectEvent(() => {
    setTypedCode('');
    cdispatch({ type: 'BarCodeStatusID', payload: [] });
    if (purpose === 'home' && workOrder) cdispatch({ type: 'SelectedCCmComplaint', payload: [] });
  });
  // Opening the route again while it is in the stack replaces its parameters.
  // oxlint-disable-next-line react/set-state-in-effect
  useEffect(() => reset(), [params, workOrder]);

  // The service steps answer with a further decision, which is followed with the same code:
  // `validate` may lead to `open` for an accepted code, or to `refuse`. An undefined decision ends
  // the chain and leaves the scanner open, for instance when the user declines the replacement.
  const follow = async (decision: Decision | undefined, code: string, typed: boolean): Promise<void> => {
    if (!decision) return;
    switch (decision.step) {
      case 'validate':
        return follow(await question.ask((isOpen) => validateCode(workOrder, code, isOpen)), code, typed);
      case 'change':
        return follow(await question.ask((isOpen) => takeAsset(workOrder, code, isOpen)), code, typed);
      case 'refuse':
        // A refused camera code appears in the strip alone. A typed one is reported for the field
        // named `code`, and in the strip as well if the service refused it.
        if (!typed || decision.byService) strip.show(decision.message);
        if (typed) refuse(['code', decision.message], alert);
        return undefined;
      case 'back':
        setTyping(false);
        if (decision.message) showToast(decision.message);
        return goBack();
      case 'open':
        setTyping(false);
        // This must precede the navigation, because it settles which asset the analysis shows.
        // Going from type '1' to '2' also assigns the work order's asset again.
        if (decision.WOStatusType) keepAsset(workOrder, decision.WOStatusType);
        return openRoute(decision.route as 'BdmAnalysis', decision.params);
    }
  };

  const read = (code: string) => {
    strip.show('');
    // `loadScannedAsset` looks the asset up by this value, so it is stored before the decision can
    // open a page.
    cdispatch({ type: 'Scanresult', payload: code });
    return follow(decideCode(purpose, 'camera', code, { expected, workOrder }), code, false);
  };

  /** Switching between camera and typing cancels the pending validation. */
  const switchInputMode = (isTyping: boolean) => {
    question.drop();
    setTyping(isTyping);
  };

  const openTyping = () => {
    switchInputMode(true);
    void statuses.load(barcodeStatuses());
  };

  const goOn = () => {
    // A chosen status takes precedence: with one in the store, the typed code has no part in the
    // decision.
    const decision =
      BarCodeStatusID.length > 0
        ? decideStatus(purpose, workOrder, getState().ScannedAssetData[0])
        : decideCode(purpose, 'typed', typedCode, { expected, workOrder });
    void follow(decision, typedCode, true);
  };

  // The request is dropped first, then the old asset is kept. If a change is still queued for the
  // work order, `keepAsset` replaces it with the asset that the analysis shows.
  const leave = () => {
    question.drop();
    if (validatedByService) keepAsset(workOrder);
    if (nav === 'bdm') openRoute('BdmAnalysis', { IsAssetdata: true });
    else goBack();
  };
  // The back key calls `leave` directly and does not clear the status.
  const leaveByButton = () => {
    cdispatch({ type: 'BarCodeStatusID', payload: [] });
    leave();
  };

  return (
    <Screen
      title="Scanner"
      scrolls={false}
      onBack={leaveByButton}
      onBackKey={leave}
      footer={
        <ScannedFor purpose={purpose} row={expected}>
          {canType && (
            <View style={styles.typing}>
              <Button title="Enter QR / Barcode " disabled={isReported} onPress={openTyping} />
            </View>
          )}
          {canBeMissing && <IconButton icon={{ name: IconNames.Verticaldot }} label="Asset missing" onPress={() => setIsMissing(true)} />}
        </ScannedFor>
      }
    >
      <ScanStatus refusal={strip.message} waiting={question.waiting} hasCamera={hasCamera && !isReported} />
      <View style={styles.camera}>
        {!typing && !isMissing && !isReported && (
          <CodeCamera
            onCode={read}
            onStillInView={strip.hold}
            onCamera={setHasCamera}
            withoutCamera={
              canType ? (
                <AppText style={styles.text}>You can enter the code below.</AppText>
              ) : (
                <Button title="Back" kind="neutral" onPress={leaveByButton} />
              )
            }
          />
        )}
      </View>
      {isMissing && workOrder && (
        <MissingAssetSheet row={workOrder} numberLabel="WO.No : " button="Report Asset Missing" onClose={() => setIsMissing(false)} />
      )}
      {typing && (
        <TypedCode
          code={typedCode}
          onChangeCode={setTypedCode}
          statuses={statuses}
          onReloadStatuses={() => statuses.load(barcodeStatuses())}
          status={BarCodeStatusID[0]}
          onChooseStatus={(status) => {
            refuse(undefined);
            cdispatch({ type: 'BarCodeStatusID', payload: [status] });
          }}
          busy={question.waiting}
          onNext={goOn}
          onClose={() => switchInputMode(false)}
        />
      )}
    </Screen>
  );
}

const styles = StyleSheet.create({
  text: { textAlign: 'center' },
  typing: { flex: 1 },
  camera: { flex: 1, width: '90%', alignSelf: 'center', marginBottom: space.card },
});
