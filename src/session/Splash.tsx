/*
 * Shows the app's picture and version while the start-up check runs, and reports each change of
 * connection to the store and the user. Two effects divide the work: one starts the check and the
 * network listener, the other sends a returning user onwards.
 */
import { useNavigation } from '@react-navigation/native';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';

import { log } from '@/platform/log';
import { watchNetwork, type ConnectionReport } from '@/platform/network';
import { versionText } from '@/platform/version';
import { showToast } from '@/shell/dialogs';
import { cdispatch } from '@/shell/store';
import { ColorPalette } from '@/shell/theme/ColorPalette';
import { surface } from '@/shell/theme/look';
import { moderatescale, verticalscale } from '@/shell/theme/scaling';
import { AppText } from '@/shell/widgets/AppText';
import { Picture } from '@/shell/widgets/Picture';
import { StatusBand } from '@/shell/widgets/StatusBand';

import { sendQueuedSessionEnd } from './sessionEnd';
import { CheckAppVersion, RouteAtStartup } from './startUp';

function announce({ connected, internetUsable }: ConnectionReport) {
  // A connection without usable internet counts as offline: connected true and internetUsable
  // false give true here.
  const offline = !(connected && internetUsable);
  log('offline', offline);
  // The payload is true when the connection is lost, not when it is there.
  cdispatch({ type: 'Netinfo', payload: offline });
  const look = { strip: true, color: ColorPalette.commonbalck };
  // Each report of a working connection is a chance to deliver a session end that a logout could
  // not.
  if (!offline) void sendQueuedSessionEnd();
  if (offline) showToast('No internet connection', undefined, { ...look, background: ColorPalette.commonred });
  else showToast('Back online!', undefined, { ...look, background: ColorPalette.commongreen });
}

/** The first screen. It stays at the bottom of the stack, so its connection listener keeps running. */
export function Splash() {
  const { addListener } = useNavigation();

  useEffect(() => {
    void CheckAppVersion();
    // React calls the returned value on unmount, which ends the listener.
    return watchNetwork(announce);
  }, []);

  // Redirect again if the user navigates back here.
  useEffect(() => {
    // Skips a focus that no blur came before, so the redirect doesn't run on top of the start-up
    // check.
    let left = false;
    const stopBlur = addListener('blur', () => void (left = true));
    const stopFocus = addListener('focus', () => void (left && RouteAtStartup()));
    return () => {
      stopBlur();
      stopFocus();
    };
  }, [addListener]);

  return (
    <View style={styles.screen}>
      <StatusBand />
      <View style={styles.column}>
        <Picture name="app-icon" width="80%" height={verticalscale(240)} />
        <AppText style={styles.version}>{versionText}</AppText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', backgroundColor: surface.card },
  column: { flex: 1, width: '90%', alignItems: 'center', justifyContent: 'space-evenly' },
  version: { marginTop: moderatescale(10), textAlign: 'center' },
});
