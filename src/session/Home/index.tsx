import { format } from 'date-fns/format';
import { useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { storedActivity } from '@/capture/activity/runningActivity';
import { readStored } from '@/platform/storage';
import { wait } from '@/platform/wait';
import { toastFailure } from '@/shell/dialogs';
import { useBlockingPanel } from '@/shell/hooks/useBlockingPanel';
import { useLatestRequest } from '@/shell/hooks/useLatestRequest';
import { RefreshSessionToken } from '@/shell/service/token';
import { cdispatch, useFields, useWatch } from '@/shell/store';
import type { ModuleRightsRow, RunningActivity } from '@/shell/store/records';
import { space, surface } from '@/shell/theme/look';
import { AppText } from '@/shell/widgets/AppText';
import { Card } from '@/shell/widgets/Card';
import { Footerview } from '@/shell/widgets/Footerview';
import { LayeredPage } from '@/shell/widgets/Layers';
import { StatusBand } from '@/shell/widgets/StatusBand';
import { usePullToRefresh } from '@/shell/widgets/usePullToRefresh';

import { useDoubleBackExit } from '../useDoubleBackExit';
import { BreakPanel } from './BreakPanel';
import { progressOf } from './counts';
import { CountsCard } from './CountsCard';
import { Greeting } from './Greeting';
import { LoadingPanel } from './LoadingPanel';
import { openModule } from './moduleRights';
import { ProgressCard } from './ProgressCard';
import { askInspectionCount, askTechnicianCounts, loadModuleRights, loadRatingScale, type TechCountsRow } from './requests';
import { TokenDetails } from './sessionCopy';
import { Tiles } from './Tiles';

/**
 * Home stays mounted under every other screen, including the next user's login. It is remounted at each sign-in, so that no
 * tiles or counts carry over.
 */
export function Home() {
  const [signIn, setSignIn] = useState<string>();
  const readSignIn = async () => {
    const user = await readStored('UserID');
    setSignIn(user === null ? undefined : `${user} ${await readStored('SessionID')}`);
  };
  useWatch(['CCMComplaintReload'], () => void readSignIn());
  return signIn === undefined ? <View style={styles.page} /> : <HomeOfUser key={signIn} onLoggedOut={readSignIn} />;
}

const today = () => format(new Date(), 'MMM d yyyy');

function HomeOfUser({ onLoggedOut }: { onLoggedOut(): Promise<void> }) {
  const { UserName, Modulesdata } = useFields('UserName', 'Modulesdata');
  const [loading, stopLoading] = useBlockingPanel();
  const [date, setDate] = useState(today);
  const [counts, setCounts] = useState<Partial<TechCountsRow>>();
  const countsAsked = useLatestRequest();
  const [running, setRunning] = useState<RunningActivity>();
  const [later, setLater] = useState(false);
  const [hasRatingScale, setHasRatingScale] = useState(false);
  const progress = progressOf(counts ?? {});

  const LoadTechnicianCounts = async (onFailure?: typeof toastFailure) => {
    const isNewest = countsAsked();
    const answer = await askTechnicianCounts();
    if (!isNewest()) return;
    if (answer.ok) setCounts(answer.rows[0] ?? {});
    else onFailure?.(answer);
    stopLoading();
  };

  const LoadModuleRights = async () => {
    if ((await loadModuleRights()) === 'refused') stopLoading();
  };

  const LoadRatingScale = () => loadRatingScale().then(setHasRatingScale);

  const begin = () => {
    for (const type of ['isFAOccupantMandatory', 'Assetdatas', 'ScannedAssetData'] as const) cdispatch({ type, payload: [] });
    void LoadRatingScale();
    void LoadModuleRights();
  };

  const HomeSessionRefresh = () => {
    void RefreshSessionToken();
    void LoadTechnicianCounts();
    void askInspectionCount();
    setDate(today());
    void TokenDetails();
  };

  const pulledDown = () => {
    void LoadModuleRights();
    if (!hasRatingScale) void LoadRatingScale();
    void RefreshSessionToken();
    void LoadTechnicianCounts(toastFailure);
    setDate(today());
    return wait(2000);
  };

  const ShowRunningBreak = async () => {
    setRunning(await storedActivity());
    setLater(false);
  };

  const open = (menu: ModuleRightsRow['MenuID']) => {
    // Only one activity can run, so a postponed break is shown again first.
    if (running && Number(menu) === 11) setLater(false);
    else openModule(menu);
  };

  useWatch([], begin);
  useWatch(['CCMComplaintReload'], HomeSessionRefresh);
  useWatch(['StartActivityData'], () => void ShowRunningBreak());
  useDoubleBackExit({ time: 2000 });
  const { scroll, area, mark } = usePullToRefresh(pulledDown);

  return (
    <LayeredPage>
      <StatusBand />
      <View style={styles.page} {...area}>
        <ScrollView {...scroll} contentContainerStyle={styles.content}>
          <Greeting name={UserName ?? ''} onLoggedOut={onLoggedOut} />
          <CountsCard counts={counts && progress} />
          {running && later && (
            <Card label={`End ${running.ActivityName}`} onPress={() => setLater(false)}>
              <AppText kind="tile" color="yellow">{`${running.ActivityName} is still running`}</AppText>
            </Card>
          )}
          <ProgressCard date={date} share={counts && progress.share} />
          <Tiles rights={Modulesdata} counts={counts && progress} onOpen={open} />
        </ScrollView>
        {mark}
      </View>
      <Footerview title="Homepage" />
      {running && !later ? <BreakPanel running={running} onLater={() => setLater(true)} /> : loading && <LoadingPanel />}
    </LayeredPage>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: surface.canvas },
  content: { gap: space.cards, paddingBottom: space.dialog },
});
