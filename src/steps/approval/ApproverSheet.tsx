/*
 * Shows a checkbox for each approver and a remarks field, and hands the ticked rows and the text
 * to `onSend`. An accepted answer ends the sheet with `onClose(true)`. Any other answer is kept in
 * `failure`, shown as a toast, and unlocks closing with `onClose(false)`. The sheet has no state
 * for being closed, so its owner must stop rendering it after `onClose`.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet } from 'react-native';

import { failureText, hideToast, showToast } from '@/shell/dialogs';
import { useBusy } from '@/shell/hooks/useBusy';
import { isInconclusive, type Answer } from '@/shell/service';
import { cleanText, isEmptyWhenSent } from '@/shell/service/cleanText';
import { line } from '@/shell/theme/look';
import { moderatescale } from '@/shell/theme/scaling';
import { AppText } from '@/shell/widgets/AppText';
import { Button } from '@/shell/widgets/Button';
import { ButtonRow } from '@/shell/widgets/ButtonRow';
import { CheckRow } from '@/shell/widgets/ChoiceRow';
import { Panel } from '@/shell/widgets/Panel';
import { RemarksField } from '@/shell/widgets/RemarksField';

import type { ApproverRow } from './approvalProcess';

export type ApproverSheetProps = {
  approvers: readonly ApproverRow[];
  /**
   * Only the starting text of the field: a later change of this prop has no effect while the sheet
   * is mounted.
   */
  initialRemarks: string;
  closable?: boolean;
  /** `chosen` is in the order of ticking. */
  onSend(chosen: readonly ApproverRow[], remarks: string): Promise<Answer<unknown>>;
  /**
   * `sent` is true only after an accepted answer, and false when the sheet is closed without one.
   */
  onClose(sent: boolean): void;
};

/** Lets the user choose who approves. Unless `closable`, it can be closed without sending only after sending has failed. */
export function ApproverSheet({ approvers, initialRemarks, closable = false, onSend, onClose }: ApproverSheetProps) {
  const [chosen, setChosen] = useState<readonly ApproverRow[]>([]);
  const [remarks, setRemarks] = useState(initialRemarks);
  const [showsWarning, setShowsWarning] = useState(false);
  // The latest failed answer. A new attempt doesn't clear it, so closing stays possible from the
  // first failure on, except while sending.
  const [failure, setFailure] = useState<Answer<unknown>>();
  const [sending, run] = useBusy();

  const choose = (approver: ApproverRow, ticked: boolean) => {
    // Compares the row objects, not names, so approvers with the same name stay separate. Ticking
    // rows 2, 1, 0 and then unticking 1 leaves 2 and 0, in that order.
    setChosen((held) => (ticked ? [...held, approver] : held.filter((row) => row !== approver)));
    if (ticked) setShowsWarning(false);
  };

  const send = () =>
    run(async () => {
      // A missing choice is reported on pressing, whereas remarks that would be sent empty disable
      // the button beforehand.
      if (chosen.length === 0) return setShowsWarning(true);
      // Takes away the toast of an earlier failed attempt, which would otherwise still be showing
      // during the new one.
      hideToast();
      const answer = await onSend(chosen, remarks);
      if (answer.ok) return onClose(true);
      setFailure(answer);
      // At the bottom it would cover the buttons of a full-height sheet.
      showToast(failureText(answer), undefined, { top: true });
    });

  // Without `closable` this is false at first: there is no Close button, and the back key does
  // nothing until an attempt has failed.
  const canClose = closable || failure !== undefined;
  const close = () => {
    // The back key can't be disabled as the button is, so `sending` has to be checked here.
    // Otherwise the sheet could end while its request is still running.
    if (canClose && !sending) onClose(false);
  };

  return (
    <Panel title="Send approval to" scrolls={false} onBackKey={close}>
      <ScrollView keyboardShouldPersistTaps="handled" style={styles.approvers}>
        {approvers.map((approver, index) => (
          <CheckRow
            key={index}
            label={`Employee Name : ${approver.UserName ?? ''}`}
            value={chosen.includes(approver)}
            disabled={sending}
            onChange={(ticked) => choose(approver, ticked)}
          />
        ))}
      </ScrollView>
      <ScrollView keyboardShouldPersistTaps="handled" style={styles.remarks}>
        <RemarksField
          title="Approval Remarks *"
          value={remarks}
          onChangeText={setRemarks}
          max={300}
          countedTo={250}
          cleaning={cleanText}
          autoFocus
          editable={!sending}
        />
      </ScrollView>
      {showsWarning && (
        <AppText kind="tile" color="red" role="alert" style={styles.notice}>
          ! Please select the employee.
        </AppText>
      )}
      {failure && isInconclusive(failure) && (
        <AppText color="yellow" style={styles.notice}>
          The request may have been sent already.
        </AppText>
      )}
      <ButtonRow>
        {canClose && <Button title="Close" kind="neutral" disabled={sending} onPress={close} />}
        <Button title="Send Approval" busy={sending} disabled={isEmptyWhenSent(remarks)} onPress={send} />
      </ButtonRow>
    </Panel>
  );
}

/**
 * Both scroll views can shrink, weighted 10,000 to 1, and the notices not at all. If the two had
 * equal natural heights and 100 points were missing, the list would give up about 99.99 of them,
 * as far as its `minHeight` allows.
 */
const styles = StyleSheet.create({
  // The list gives up its height first. The remarks shrink only once it is down to one row, as above a small phone's keyboard.
  approvers: {
    flexGrow: 0,
    flexShrink: 10_000,
    minHeight: moderatescale(44),
    borderColor: line.hair,
    borderTopWidth: 1,
    borderBottomWidth: 1,
  },
  remarks: { flexGrow: 0, flexShrink: 1 },
  notice: { flexShrink: 0 },
});
