/*
 * Binds a switch to one of two store fields and asks before changing it. The shown value comes
 * from the store, so after a No the switch still shows the old state.
 */
import { confirm } from '@/shell/dialogs';
import { cdispatch, useFields } from '@/shell/store';
import { Card } from '@/shell/widgets/Card';
import { SwitchRow } from '@/shell/widgets/ChoiceRow';

/**
 * The name serves both as the field that is read and as the action type that is dispatched.
 */
type Props = { label: string; field: 'SwitchLSCheckStatus' | 'SwitchOSCheckStatus' };

/** Whether the asset is in order. It changes only after a confirmation. */
export function AssetStatusSwitch({ label, field }: Props) {
  const isOk = useFields(field)[field];
  const toggleSwitch = async (payload: boolean) => {
    const text = payload ? 'Do you want to enable asset status?' : 'Do you want to disable asset status?';
    if (await confirm({ title: 'Asset Status', text, no: 'No', yes: 'Yes' })) cdispatch({ type: field, payload });
  };
  return (
    <Card>
      <SwitchRow label={label} value={isOk} onChange={(value) => void toggleSwitch(value)} />
    </Card>
  );
}
