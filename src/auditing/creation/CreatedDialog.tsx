import { alert, failureText, showToast, toastFailure } from '@/shell/dialogs';
import { useBusy } from '@/shell/hooks/useBusy';
import { useIsMounted } from '@/shell/hooks/useIsMounted';
import { openRoute } from '@/shell/navigation';
import { getState } from '@/shell/store';
import { resetFields } from '@/shell/store/resetFields';
import { AppText } from '@/shell/widgets/AppText';
import { Button } from '@/shell/widgets/Button';
import { ButtonRow } from '@/shell/widgets/ButtonRow';
import { Panel } from '@/shell/widgets/Panel';

import { recordIn } from '../recordIn';
import { assignAuditToMe } from './requests';

/** Offers the generated audit to the user. Both answers end at home. */
export function CreatedDialog() {
  const [assigning, run] = useBusy();
  const isMounted = useIsMounted();

  const assign = () =>
    run(async () => {
      const answer = await assignAuditToMe(recordIn(getState().WOGeneratedDetails));
      if (!isMounted()) {
        return answer.ok
          ? showToast('The new audit is assigned to you')
          : void alert('Assigning the new audit failed', failureText(answer));
      }
      if (!answer.ok) return toastFailure(answer);
      resetFields(['WOGeneratedDetails']);
      openRoute('home');
    });

  return (
    <Panel title="Success!!">
      <AppText kind="input">Audit created successfully. Do you want to assign work order to yourself ?</AppText>
      <ButtonRow>
        <Button title="No!" kind="neutral" onPress={() => openRoute('home')} />
        <Button title="Yes" kind="accept" busy={assigning} onPress={() => void assign()} />
      </ButtonRow>
    </Panel>
  );
}
