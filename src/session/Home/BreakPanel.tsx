/*
 * Covers the screen while an activity runs, showing the elapsed time and a Stop button. Stop saves
 * the end of the activity, and keepActivity() is then called without an activity to keep. Later is
 * offered only once stopping has run into trouble: no network, a failed save, or one that outlasts
 * timeLimits.panel.
 */
import { useEffect, useState } from 'react';
import { StyleSheet } from 'react-native';

import { saveActivity } from '@/capture/activity/activityRecord';
import { offerToForget } from '@/capture/activity/openRecords';
import { keepActivity } from '@/capture/activity/runningActivity';
import { refusalCheck } from '@/capture/currentWork/refusalCheck';
import { showToast, toastFailure } from '@/shell/dialogs';
import { useBusy } from '@/shell/hooks/useBusy';
import { useNow } from '@/shell/hooks/useNow';
import { timeLimits } from '@/shell/service/client';
import { formatDateTime } from '@/shell/service/dates';
import { getState } from '@/shell/store';
import type { RunningActivity } from '@/shell/store/records';
import { AppText } from '@/shell/widgets/AppText';
import { Button } from '@/shell/widgets/Button';
import { Panel } from '@/shell/widgets/Panel';
import { Title } from '@/shell/widgets/Title';

import { elapsedSince } from './elapsedSince';

type Props = {
  running: RunningActivity;
  /** Hides the panel and leaves the break running. */
  onLater(): void;
};

/** Blocks the screen while a break is running. */
export function BreakPanel({ running, onLater }: Props) {
  const { ReturnIDPK, TypeIDPK, ActivityName, StartDateTime, InLat, InLon } = running;
  const now = useNow();
  const [busy, run] = useBusy('end of an activity');
  const [canPostpone, setCanPostpone] = useState(false);
  // useState calls refusalCheck once and keeps the function it returns, so repeated tries in this
  // panel share the same check.
  const [isRefusal] = useState(refusalCheck);

  useEffect(() => {
    // The timer runs only during a save, and the cleanup cancels it when the save ends or the
    // panel goes. canPostpone is not set back, so Later stays once it has appeared.
    if (!busy) return undefined;
    const timeout = setTimeout(() => setCanPostpone(true), timeLimits.panel);
    return () => clearTimeout(timeout);
  }, [busy]);

  const StopActivity = async () => {
    // Taken before the request, so a slow connection does not lengthen the break. Another press of
    // Stop takes a new end time.
    const end = formatDateTime();
    const closed = { id: ReturnIDPK, start: StartDateTime, end, latitude: InLat, longitude: InLon, type: TypeIDPK };
    const answer = await saveActivity(closed);
    const isRefused = isRefusal(answer);
    // A refused save goes to offerToForget, and only if that resolves to true does the activity
    // end here as after a success. Other failures skip the question.
    if (answer.ok || (isRefused && (await offerToForget(answer, ActivityName)))) return keepActivity();
    setCanPostpone(true);
    // A refusal gets no toast, because offerToForget has already been given its answer.
    if (!isRefused) toastFailure(answer);
  };

  const SubmitStop = () => {
    // Offline no request is tried: the break goes on, and Later lets the user out of the panel.
    if (!getState().Netinfo) return void run(StopActivity);
    setCanPostpone(true);
    showToast('No Internet!!!');
  };

  return (
    <Panel label={ActivityName}>
      <Title style={styles.middle}>{ActivityName}</Title>
      <AppText style={styles.middle}>{`Break Started at : ${StartDateTime}`}</AppText>
      <AppText kind="clock" role="timer" style={styles.middle}>
        {elapsedSince(StartDateTime, now)}
      </AppText>
      <Button title="Stop" busy={busy} onPress={SubmitStop} />
      {canPostpone && <Button title="Later" kind="neutral" onPress={onLater} />}
    </Panel>
  );
}

const styles = StyleSheet.create({ middle: { textAlign: 'center' } });
