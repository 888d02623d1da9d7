/*
 * Lets the user pick one activity type and record its start. The types live in the store, where
 * each row's Checked flag is the selection; loading and tapping both replace the whole list.
 * Pressing Start saves the record, then keeps the returned id on the device together with the
 * start time, and finally opens home if the user is still here.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { saveActivity } from '@/capture/activity/activityRecord';
import { keepActivity } from '@/capture/activity/runningActivity';
import { alert, failureText, showToast, toastFailure } from '@/shell/dialogs';
import { useBusy } from '@/shell/hooks/useBusy';
import { isCurrentRoute, openRoute } from '@/shell/navigation';
import { formatDateTime } from '@/shell/service/dates';
import { cdispatch, getState, useFields, useWatch } from '@/shell/store';
import { hasValue } from '@/shell/store/compare';
import type { ActivityType } from '@/shell/store/records';
import { line, space } from '@/shell/theme/look';
import { Card } from '@/shell/widgets/Card';
import { SwitchRow } from '@/shell/widgets/ChoiceRow';
import { EmptyState } from '@/shell/widgets/EmptyState';
import { Footer } from '@/shell/widgets/Footer';
import { LoadFailure } from '@/shell/widgets/LoadFailure';

import { ActivityLogScreen } from './ActivityLogScreen';
import { activityTypes } from './requests';

const checked = (isOn: boolean): ActivityType['Checked'] => (isOn ? 'Yes' : 'No');

/** Resolves with the message of a failure. */
async function LoadActivityTypes(): Promise<string | undefined> {
  // Remembered to detect taps during the request. Each tap dispatches a new array, so comparing
  // references is enough.
  const before = getState().MyActivityListData;
  const answer = await activityTypes();
  if (!answer.ok) return failureText(answer);
  // All switches start off, except one that was chosen while the list was loading.
  const now = getState().MyActivityListData;
  // With an untouched list nothing is chosen, so a selection left from an earlier visit is
  // dropped. If type 5 was tapped while loading, only the new row 5 starts as 'Yes'; if the answer
  // has no such row, all are off.
  const chosen = now === before ? undefined : now.find(({ Checked }) => Checked === 'Yes');
  const payload = answer.rows.map((row) => ({ ...row, Checked: checked(chosen !== undefined && row.TypeIDPK === chosen.TypeIDPK) }));
  cdispatch({ type: 'MyActivityListData', payload });
  return undefined;
}

/** My Activity: starts a break or another activity, which then runs on home until it is ended there. */
export function Activity() {
  const { MyActivityListData, UserName } = useFields('MyActivityListData', 'UserName');
  const [remarks, setRemarks] = useState('');
  const [busy, run] = useBusy('start of an activity');
  // Loading has its own flag, so a refresh locks neither the switches nor the Start button. Only a
  // start in flight does that.
  const [loading, runLoad] = useBusy();
  const [failure, setFailure] = useState<string>();
  // A successful load passes undefined to setFailure, which removes the message of an earlier
  // failure.
  const load = () => runLoad(() => LoadActivityTypes().then(setFailure));
  useWatch([], load);

  // Makes the switches exclusive. With A on, tapping B turns A off and B on; tapping B again
  // leaves every switch off, because a row that was already 'Yes' never stays on.
  const toggleSwitch = (tapped: ActivityType) => {
    const isOn = (row: ActivityType) => row.TypeIDPK === tapped.TypeIDPK && row.Checked !== 'Yes';
    cdispatch({ type: 'MyActivityListData', payload: MyActivityListData.map((row) => ({ ...row, Checked: checked(isOn(row)) })) });
  };

  const StartActivity = async ({ TypeIDPK, ActivityName }: ActivityType) => {
    // Taken once, before the request, so the saved record and the copy kept on the device have the
    // same start however late the answer comes.
    const StartDateTime = formatDateTime();
    const answer = await saveActivity({ id: 0, start: StartDateTime, remarks, type: TypeIDPK });
    if (answer.outcome === 'refused') return toastFailure(answer);
    // Without the record's id the activity could not be ended later, so nothing is kept. The
    // request may still have succeeded, so the alert warns against simply starting again.
    const ReturnIDPK = answer.rows[0]?.IDPK;
    if (!hasValue(ReturnIDPK))
      return void alert(answer.error || 'No Internet!!!', 'The start may have been saved. Starting again could record the activity twice.');
    await keepActivity({ ReturnIDPK, TypeIDPK, ActivityName, StartDateTime, InLat: '', InLon: '' });
    // The answer can arrive after the user has moved on, and opening home then would interrupt
    // other work. keepActivity is awaited first, so the activity is kept before home opens.
    if (isCurrentRoute('Activity')) openRoute('home', { usern: UserName });
  };

  const CheckActivitySelect = () => {
    const chosen = MyActivityListData.find(({ Checked }) => Checked === 'Yes');
    if (!chosen) return void alert('No Activity Selected');
    // Netinfo is true when the device is offline. It is read from the store at the moment of the
    // press, not from the last render.
    if (getState().Netinfo) return showToast('No Internet!!!');
    void run(() => StartActivity(chosen));
  };

  return (
    <ActivityLogScreen
      title="My Activity"
      remarks={remarks}
      onRemarks={setRemarks}
      busy={busy}
      onRefresh={load}
      footer={<Footer title="Start" busy={busy} nextBtn={CheckActivitySelect} />}
    >
      <Card>
        {MyActivityListData.length === 0 && <EmptyState loading={loading} failure={failure} onRetry={load} />}
        {MyActivityListData.map((row, index) => (
          <View key={row.TypeIDPK} style={index > 0 && styles.next}>
            <SwitchRow label={row.ActivityName} value={row.Checked === 'Yes'} disabled={busy} onChange={() => toggleSwitch(row)} />
          </View>
        ))}
        {failure && MyActivityListData.length > 0 && <LoadFailure message={failure} onRetry={load} />}
      </Card>
    </ActivityLogScreen>
  );
}

const styles = StyleSheet.create({
  next: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: line.hair, marginTop: space.pair, paddingTop: space.pair },
});
