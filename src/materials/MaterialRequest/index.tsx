/*
 * Shows the work order's details with a set of pick lists, and sends the collected materials as
 * one request. The order is read once, on opening, so the whole visit works on the same one even
 * if another becomes current. Each choice is the user's pick or else the first loaded option.
 * Saving reports back through two callbacks that can run after the user has left, so each of them
 * chooses between feedback on the form and an alert.
 */
import { format } from 'date-fns/format';
import { useState } from 'react';
import { View } from 'react-native';

import { readStored } from '@/platform/storage';
import { alert, failureText, refuse, showToast } from '@/shell/dialogs';
import { useBusy } from '@/shell/hooks/useBusy';
import { useIsMounted } from '@/shell/hooks/useIsMounted';
import { PickField } from '@/shell/lookups/PickField';
import { goBack, useParams } from '@/shell/navigation';
import { formatDateTime } from '@/shell/service/dates';
import { useWatch } from '@/shell/store';
import { hasValue, sameId } from '@/shell/store/compare';
import { AppText } from '@/shell/widgets/AppText';
import { Button } from '@/shell/widgets/Button';
import { Card } from '@/shell/widgets/Card';
import { Footer } from '@/shell/widgets/Footer';
import { Gridview } from '@/shell/widgets/Gridview';
import { LoadFailure } from '@/shell/widgets/LoadFailure';
import { PickSheet } from '@/shell/widgets/PickSheet';
import { Screen } from '@/shell/widgets/Screen';
import { SuccessPanel } from '@/shell/widgets/SuccessPanel';
import type { StepResult } from '@/steps/upload/runSteps';

import { currentOrder } from '../materialModule';
import type { Choices } from './records';
import { requestAction, saveMaterialRequest, useUnfinishedRequest } from './saveRequest';
import { requestLookups, useRequestLookups } from './useRequestLookups';

/** Turns the materials collected on the materials screen into one request of the work order. */
export function MaterialRequest() {
  const { SelectedMat } = useParams('MaterialRequest');
  const [order] = useState(currentOrder);
  // Fixed on opening: the form shows this date, and each attempt from this visit sends this time,
  // not that of the press.
  const [openedAt] = useState(() => new Date());
  const [requester, setRequester] = useState<string | null>(null);
  const unfinished = useUnfinishedRequest(order);
  // Reopening the form after a failed attempt brings back the choices made then. This is only the
  // initial value, so later changes to the unfinished request don't overwrite a pick.
  const [picked, setPicked] = useState<Partial<Choices>>(unfinished?.choices ?? {});
  const [result, setResult] = useState<string>();
  const { options, loading, failure, load } = useRequestLookups();
  const [busy, run] = useBusy(requestAction(order));
  const isMounted = useIsMounted();
  // With no pick and options that begin with id 41, the choice is 41; a pick of 45 wins over it.
  // Until its options load, a field without a pick is undefined despite the cast, so the check
  // before sending has to stay.
  const choices = Object.fromEntries(requestLookups.map(({ field }) => [field, picked[field] ?? options[field]?.[0]?.id])) as Choices;

  useWatch([], async () => setRequester(await readStored('Username')));

  const onSaved = (needsApproval: boolean) => {
    // An MRApproval of 1 from the service means that no approval is needed and gives "Requested".
    // Another value, or none, gives "Saved".
    const text = needsApproval ? 'Material Saved Successfully.' : 'Material Requested Successfully.';
    if (isMounted()) setResult(text);
    else void alert(text, '', 'ok');
  };

  // Away from the form the failure text alone wouldn't tell what failed, so the alert gets a
  // title.
  const onFailed = (result: StepResult) => {
    if (isMounted()) showToast(failureText(result));
    else void alert('The materials are not requested yet', failureText(result));
  };

  const ValidateMaterialRequest = () => {
    // Reports one list per press, the first without a value. A list that failed to load and has no
    // earlier pick stops the request here too.
    const lacking = requestLookups.find(({ field }) => !hasValue(choices[field]));
    if (refuse(lacking && [lacking.field, lacking.missing])) return;
    // These items replace the ones held by an unfinished request, so a retry sends the materials
    // as they are now.
    void run(() => saveMaterialRequest({ order, choices, items: SelectedMat, time: formatDateTime(openedAt) }, { onSaved, onFailed }));
  };

  // The pick lists are locked during a save and once lines were sent, because the request then
  // keeps its saved header. A sheet gets the loading and failure state only while its own options
  // are lacking.
  return (
    <Screen title="Material Request" footer={<Footer title="Material Request" busy={busy} nextBtn={ValidateMaterialRequest} />}>
      <Card apart>
        <AppText kind="title" role="heading">
          Material Request Form
        </AppText>
        <View>
          <Gridview title="Date" specvalue={format(openedAt, 'yyyy-M-d')} />
          <Gridview title="Contract" specvalue={order.row.ContractName} lines={2} />
          <Gridview title="Location" specvalue={order.row.LocalityName} lines={2} />
          <Gridview title="Division" specvalue={order.row.DivisionName} lines={2} />
          <Gridview title="Request By" specvalue={requester} lines={2} />
        </View>
      </Card>
      <Card apart>
        {failure !== undefined && <LoadFailure message={failure} onRetry={load} />}
        {requestLookups.map(({ field, label, placeholder }) => (
          <PickField
            key={field}
            name={field}
            label={label}
            placeholder={placeholder}
            value={options[field]?.find(({ id }) => sameId(id, choices[field]))?.name}
            disabled={busy || unfinished?.hasSentLines}
            sheet={(close) => (
              <PickSheet
                title={placeholder}
                rows={options[field] ?? []}
                idOf={({ id }) => id}
                nameOf={({ name }) => name}
                chosen={String(choices[field] ?? '')}
                {...(!options[field] && { loading, failure, onRetry: load })}
                onChoose={({ id }) => setPicked({ ...picked, [field]: id })}
                onClose={close}
              />
            )}
          />
        ))}
      </Card>
      {result !== undefined && (
        <SuccessPanel title={result} onBackKey={goBack}>
          <Button title="ok" kind="accept" onPress={goBack} />
        </SuccessPanel>
      )}
    </Screen>
  );
}
