/*
 * Tells the user that the job is done and, if another one is known, when and where it begins. The
 * OK button and the back key both lead home.
 */
import { openRoute } from '@/shell/navigation';
import { Button } from '@/shell/widgets/Button';
import { SuccessPanel } from '@/shell/widgets/SuccessPanel';

import { convertTimeToNextWo } from '../jobTimes';
import { useNextJob } from '../useNextJob';

const openHome = () => openRoute('home');

export function CompletionDialog() {
  const next = useNextJob();
  const { hour, minute, meridiem } = convertTimeToNextWo(next?.NextJob);
  // The leading space parts this sentence from the one before it. With 2, 30 and PM and no
  // building name it reads "at 2:30 PM at the Location."; `||` also catches an empty name.
  const outlook = next ? ` Your next job commence at ${hour}:${minute} ${meridiem} at the ${next.BuildingName || 'Location'}.` : '';
  return (
    <SuccessPanel title="Great Job!" text={`Job has been completed Successfully !${outlook}`} onBackKey={openHome}>
      <Button title="OK" kind="accept" onPress={openHome} />
    </SuccessPanel>
  );
}
