import { startOfDay } from 'date-fns/startOfDay';
import { useState } from 'react';

import { alert, refuse, toastFailure } from '@/shell/dialogs';
import { useBusy } from '@/shell/hooks/useBusy';
import { useIsMounted } from '@/shell/hooks/useIsMounted';
import { useUnsent } from '@/shell/hooks/useUnsent';
import { PickField } from '@/shell/lookups/PickField';
import { openRoute } from '@/shell/navigation';
import { cdispatch, useFields } from '@/shell/store';
import { AppText } from '@/shell/widgets/AppText';
import { Card } from '@/shell/widgets/Card';
import { DateSheet } from '@/shell/widgets/DateSheet';
import { ScreenFrame } from '@/shell/widgets/Screen';

import { FAFooter } from '../bars/FAFooter';
import { FAHeader } from '../bars/FAHeader';
import { formatAuditDate } from './auditDate';
import { AuditPicker } from './AuditPicker';
import { unfinishedCreation } from './creationSteps';
import { currentDraft, draftKey, missingField } from './draft';
import { NameField } from './NameField';
import { pickerKeys, pickers } from './pickers';
import { checkAuditDuplicate, isDuplicate } from './requests';
import { useIsCreated } from './useCreateAudit';

const leave = () => openRoute('FAHome');

/** The first page of a new audit: what is audited, where and when. */
export function CreateAuditModule1() {
  const [openedOn] = useState(() => startOfDay(new Date()));
  const [pickedDate, setPickedDate] = useState('');
  const [checking, run] = useBusy();
  const isMounted = useIsMounted();
  useUnsent(useFields('SearchCreateAuditNameData', ...pickerKeys.map((key) => pickers[key].choiceField)), useIsCreated());

  const setDate = (date: string) => {
    setPickedDate(date);
    cdispatch({ type: 'SelectedDate', payload: date });
  };

  const next = () =>
    run(async () => {
      if (refuse(missingField())) return;
      setDate(pickedDate || formatAuditDate());
      const draft = currentDraft();
      // A creation that failed halfway would count as its own duplicate.
      if (unfinishedCreation(draft)) return openRoute('CreateAuditModule2');
      const answer = await checkAuditDuplicate(draft);
      if (!isMounted() || draftKey(currentDraft()) !== draftKey(draft)) return;
      if (!answer.ok) toastFailure(answer);
      else if (isDuplicate(answer)) void alert('Cannot create Audit !!', 'These Selected Data Combinations already Exists');
      else openRoute('CreateAuditModule2');
    });

  return (
    <ScreenFrame
      header={<FAHeader leftIcon="chevron-left" title="Create a New Audit" leftBtnClick={leave} />}
      footer={<FAFooter LeftTitle="Cancel" RightTitle="Next" LeftBtn={leave} RightBtn={() => void next()} rightBusy={checking} />}
    >
      <Card apart>
        <AppText kind="title" role="heading">
          Audit Details
        </AppText>
        <PickField
          label="Date"
          required
          value={pickedDate || formatAuditDate()}
          placeholder="Select Date"
          icon={{ name: 'calendar-month' }}
          sheet={(close) => (
            <DateSheet title="Date" value={openedOn} minimum={openedOn} onChoose={(day) => setDate(formatAuditDate(day))} onClose={close} />
          )}
        />
        <AuditPicker picker="priority" />
        <NameField />
        <AuditPicker picker="contract" />
        <AuditPicker picker="division" />
        <AuditPicker picker="category" />
        <AuditPicker picker="subCategory" />
      </Card>
      <Card apart>
        <AppText kind="title" role="heading">
          Facility Details
        </AppText>
        <AuditPicker picker="location" />
        <AuditPicker picker="building" />
        <AuditPicker picker="floor" />
        <AuditPicker picker="spot" optional />
      </Card>
    </ScreenFrame>
  );
}
