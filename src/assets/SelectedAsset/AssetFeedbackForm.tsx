/*
 * Collects three switches and four texts about one asset in a single state object and saves them
 * together. While the save runs, the inputs are locked, so nothing can be entered that the request
 * lacks. Only an accepted answer closes the form; a refusal or a lost response shows an alert and
 * leaves the entries in place.
 */
import { useState } from 'react';

import { alert, failureText, showToast } from '@/shell/dialogs';
import { useBusy } from '@/shell/hooks/useBusy';
import { useIsMounted } from '@/shell/hooks/useIsMounted';
import { isInconclusive } from '@/shell/service';
import { cleanText } from '@/shell/service/cleanText';
import type { AssetDetailRow } from '@/shell/store/records';
import { Card } from '@/shell/widgets/Card';
import { SwitchRow } from '@/shell/widgets/ChoiceRow';
import { Footer } from '@/shell/widgets/Footer';
import { Gridview } from '@/shell/widgets/Gridview';
import { Mytextinput } from '@/shell/widgets/Mytextinput';
import { OverlayScreen } from '@/shell/widgets/OverlayScreen';

import { saveAssetFeedback, type AssetFeedback } from '../requests';

/**
 * The names of the feedback fields that hold one type. For `boolean` these are `hasCondition`,
 * `replace` and `hasImpact`, so binding a switch to a text field does not compile.
 */
type Named<Value> = { [Name in keyof AssetFeedback]: AssetFeedback[Name] extends Value ? Name : never }[keyof AssetFeedback];

const nothing: AssetFeedback = {
  hasCondition: false,
  condition: '',
  replace: false,
  replacement: '',
  hasImpact: false,
  impact: '',
  safety: '',
};

/**
 * Shown when the outcome of a save is unknown, so that the user decides about a second submit.
 */
const mayBeSaved = 'The asset feedback may have been saved. Submitting it again could save it twice.';

/** A technician's report on an asset's condition. The text is kept until the service accepts it. */
export function AssetFeedbackForm({ asset, onClose }: { asset: AssetDetailRow | undefined; onClose(): void }) {
  const [feedback, setFeedback] = useState(nothing);
  const [busy, run] = useBusy(`feedback on asset ${asset?.AssetIDPK}`);
  const isMounted = useIsMounted();

  const submit = () =>
    run(async () => {
      const answer = await saveAssetFeedback(asset?.AssetIDPK ?? null, feedback);
      // Has to come before the `ok` check: without a conclusive answer the report may be stored,
      // and calling it not submitted would invite a duplicate.
      if (isInconclusive(answer)) return void alert(failureText(answer), mayBeSaved);
      if (!answer.ok) return void alert('Asset Details Not Submitted!', answer.error);
      showToast('Asset Details Submitted Successfully');
      // If this form was left during the save, `onClose` could close another one opened since, as
      // the parent keeps a single flag for it.
      if (isMounted()) onClose();
    });

  // A switch and the text below it are independent: turning the switch off keeps the text.
  const choice = (label: string, name: Named<boolean>) => (
    <SwitchRow label={label} value={feedback[name]} onChange={(value) => setFeedback({ ...feedback, [name]: value })} disabled={busy} />
  );
  // Cleaned at each change, so the field shows what will be sent: 'Door seal: torn (left) 2'
  // becomes 'Door seal torn left 2'.
  const text = (title: string, name: Named<string>) => (
    <Mytextinput
      title={title}
      value={feedback[name]}
      onChangeText={(typed) => setFeedback({ ...feedback, [name]: cleanText(typed) })}
      maxLength={250}
      editable={!busy}
      multiline
      numberOfLines={2}
    />
  );
  return (
    <OverlayScreen
      title="Asset Feedback"
      onBack={onClose}
      onBackKey={onClose}
      footer={<Footer title="Submit" busy={busy} nextBtn={submit} />}
    >
      <Card>
        <Gridview title="Asset Name" specvalue={asset?.EquipmentName} lines={3} />
        <Gridview title="Asset Tag No" specvalue={asset?.AssetTagNo} lines={3} />
      </Card>
      <Card>
        {choice('Condition Feedback', 'hasCondition')}
        {text('Enter Asset Condition Details', 'condition')}
      </Card>
      <Card>
        {choice('Recommended to Replace', 'replace')}
        {text('Enter Feedback on Replacement', 'replacement')}
      </Card>
      <Card>
        {choice('Is Any Environmental Impact and Sustainability', 'hasImpact')}
        {text('Enter Details of Impact', 'impact')}
      </Card>
      <Card>{text('Enter Saftey and Complaints details', 'safety')}</Card>
    </OverlayScreen>
  );
}
