/*
 * Forwards a breakdown to one chosen technician in two requests: the first sends the forward
 * answer with the remark, the second saves the assignment. Progress is kept under a key made from
 * the work order and stage, outside this component's own state, so a retry can tell whether the
 * first request already succeeded. The dialog may be closed while a request runs, and the outcome
 * is then reported in a way that doesn't depend on it. Success marks the row as stale, signals the
 * lists to reload and tells the parent.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { alert, failureText, noAnswer, showToast, toastFailure } from '@/shell/dialogs';
import { useIsMounted } from '@/shell/hooks/useIsMounted';
import type { Load } from '@/shell/hooks/useLoad';
import { isInconclusive } from '@/shell/service';
import { cdispatch } from '@/shell/store';
import type { WorkOrderRow } from '@/shell/store/records';
import { reloadOverviews } from '@/shell/store/reloadOverviews';
import { NewReloadToken } from '@/shell/store/reloadToken';
import type { EmployeeRow } from '@/shell/store/rows/materials';
import { space, surface } from '@/shell/theme/look';
import { windowClass } from '@/shell/theme/scaling';
import { AppText } from '@/shell/widgets/AppText';
import { Footer } from '@/shell/widgets/Footer';
import { IconButton } from '@/shell/widgets/IconButton';
import { OverlayScreen } from '@/shell/widgets/OverlayScreen';
import { RemarksField } from '@/shell/widgets/RemarksField';
import { EmployeeCandidates } from '@/steps/employees/EmployeeCandidates';

import type { Stage } from '../breakdownStage';
import { actionKey, actionState, alertLateFailure, runAction, updateActionState, useActionState } from '../workOrderActions';
import { NearbyTechniciansDialog } from './NearbyTechniciansDialog';
import { answerWorkOrder, saveForward, technicians, type TechnicianPosition } from './requests';
import { useCandidates } from './useCandidates';

type Props = {
  row: WorkOrderRow;
  stage: Stage;
  /**
   * Passed on to the map of nearby technicians; the candidate list loads its own data.
   */
  positions: Load<TechnicianPosition>;
  onClose(): void;
  /** Called once the work order is forwarded. */
  onForwarded(): void;
};

const mayBeSaved = 'The forward may have been saved. Forwarding again could assign the technician twice.';

/** Forwards a breakdown work order to another technician, with a remark. */
export function ForwardDialog({ row, stage, positions, onClose, onForwarded }: Props) {
  const candidates = useCandidates(() => technicians(row, stage));
  const [chosen, setChosen] = useState<EmployeeRow>();
  const [remarks, setRemarks] = useState('');
  // Set on each press of Forward. The warning also requires that nobody is chosen now, so it
  // disappears as soon as a technician is picked.
  const [nobodyChosen, setNobodyChosen] = useState(false);
  const [showsMap, setShowsMap] = useState(false);
  const key = actionKey(row, stage);
  // True for any action running under this key, not just a forward, so the fields are locked
  // during those too.
  const busy = useActionState(key).running !== undefined;
  const isMounted = useIsMounted();

  const forward = () =>
    runAction(key, 'reassign', async () => {
      reloadOverviews('');
      setNobodyChosen(!chosen);
      if (!chosen) return;
      // Read at the time of the press, because an earlier attempt may have got through the first
      // request and failed at the second.
      const { announced } = actionState(key);
      // A retry with the same row object and remark skips straight to saving. After "Pump leaks"
      // was announced, changing it to "Pump leaks badly" announces again, and so does a reloaded
      // row, since rows are compared by identity.
      if (announced?.row !== row || announced.remarks !== remarks) {
        const answer = await answerWorkOrder(row, stage, 'forward', remarks);
        // Comes before the other failure branches, which address a user who is still looking at
        // the dialog.
        if (!answer.ok && !isMounted()) return alertLateFailure(row, failureText(answer));
        if (answer.outcome === 'none') return showToast(noAnswer);
        if (!answer.ok) return void alert('Network Request Failed', answer.error);
        // Recorded only after a successful answer, so a failed announcement is sent again on the
        // next press.
        updateActionState(key, { announced: { row, remarks } });
      }
      const saved = await saveForward(row, stage, chosen, remarks);
      // Tested before the plain failure: here the technician may already be assigned, so the user
      // is warned about a second attempt instead of being told that it failed.
      if (isInconclusive(saved)) return isMounted() ? void alert(failureText(saved), mayBeSaved) : alertLateFailure(row, mayBeSaved);
      if (!saved.ok) return isMounted() ? toastFailure(saved) : alertLateFailure(row, failureText(saved));
      updateActionState(key, { staleRow: row });
      // With the dialog gone there is nothing on screen to show the result, so a toast names the
      // work order.
      if (!isMounted()) showToast(`Workorder ${row.ComplaintNo ?? ''} forwarded`);
      reloadOverviews('uploaded');
      // The dashboard watches this field and counts again when it is signalled. A fresh token
      // takes the place of the id when the answer brings none.
      cdispatch({ type: 'WorkOrderReloaded', payload: saved.rows[0]?.IDPK ?? NewReloadToken() });
      onForwarded();
    });

  // Forward is disabled while the remark is blank, but a missing technician is reported on press.
  // The map is rendered beside the form instead of replacing it, so the choice and the remark are
  // still there when it closes.
  return (
    <>
      <OverlayScreen
        title="Forward Workorder"
        onBack={onClose}
        scrolls={false}
        right={<IconButton icon={{ name: 'map-marker' }} label="NearBy Technicians" onBlue onPress={() => setShowsMap(true)} />}
        footer={<Footer title="Forward" busy={busy} disabled={remarks.trim() === ''} nextBtn={forward} />}
      >
        <EmployeeCandidates {...candidates} chosen={chosen ? [chosen] : []} onChoose={setChosen} disabled={busy} />
        <View style={styles.remarks}>
          <AppText>Please Enter the remarks to forward this workorder.</AppText>
          <RemarksField
            title="Forward Remarks"
            value={remarks}
            onChangeText={setRemarks}
            max={250}
            numberOfLines={windowClass === 'compact' ? 3 : 5}
            editable={!busy}
          />
          {nobodyChosen && !chosen && (
            <AppText kind="strong" color="red" role="alert">
              No employee selected
            </AppText>
          )}
        </View>
      </OverlayScreen>
      {showsMap && <NearbyTechniciansDialog positions={positions} onBack={() => setShowsMap(false)} />}
    </>
  );
}

const styles = StyleSheet.create({
  remarks: { gap: space.part, padding: space.card, backgroundColor: surface.card },
});
