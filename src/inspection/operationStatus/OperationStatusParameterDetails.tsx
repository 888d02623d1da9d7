/*
 * Shows the status switch and four text inputs of an operation status, each bound directly to its
 * own store field. An Entry reads its value from the store and dispatches every change back, so
 * the page holds no state and needs no save step when it is left. Next just opens the completion
 * page.
 */
import { readingKeyboard } from '@/platform/readingKeyboard';
import { goBack, openRoute } from '@/shell/navigation';
import { cleanText } from '@/shell/service/cleanText';
import { cdispatch, useFields } from '@/shell/store';
import { BackNextBar } from '@/shell/widgets/BackNextBar';
import { ButtonRow } from '@/shell/widgets/ButtonRow';
import { Card } from '@/shell/widgets/Card';
import { Mytextinput, type MytextinputProps } from '@/shell/widgets/Mytextinput';
import { Screen } from '@/shell/widgets/Screen';

import { AssetStatusSwitch } from '../AssetStatusSwitch';
import { useInspection } from '../useInspection';
import { operationStatus } from './operationStatus';

/** The readings of an operation status. They stay in the store until the upload sends them. */
export function OperationStatusParameterDetails() {
  // The shared hook supplies the title for this kind.
  const { title } = useInspection(operationStatus);
  return (
    <Screen title={title} footer={<BackNextBar onBack={goBack} onNext={() => openRoute(operationStatus.routes.completion)} />}>
      <AssetStatusSwitch label="Status List  (Ok / Not Ok)" field="SwitchOSCheckStatus" />
      <Card apart>
        <ButtonRow>
          <Entry title="Start Value" field="InspectionOSStartValue" keyboardType={readingKeyboard} />
          <Entry title="End Value" field="InspectionOSEndValue" keyboardType={readingKeyboard} />
        </ButtonRow>
        <Entry title="Remarks" field="InspectionOSRemark" />
        <Entry title="Action Taken" field="InspectionOSActionTaken" cleaning={cleanText} />
      </Card>
    </Screen>
  );
}

type EntryProps = Pick<MytextinputProps, 'title' | 'keyboardType' | 'cleaning'> & {
  /**
   * Limits the prop to the four text fields of this page. Each name serves both as the store field
   * to read and as the action type to dispatch, so the two can't drift apart.
   */
  field: `InspectionOS${'StartValue' | 'EndValue' | 'Remark' | 'ActionTaken'}`;
};

/**
 * The remaining props go to the input first, so value, change handler and the limit of 250
 * characters set here can't be overridden by a caller.
 */
function Entry({ field, ...input }: EntryProps) {
  const value = useFields(field)[field];
  return (
    <Mytextinput
      {...input}
      value={value}
      onChangeText={(payload) => cdispatch({ type: field, payload })}
      multiline
      numberOfLines={5}
      maxLength={250}
    />
  );
}
