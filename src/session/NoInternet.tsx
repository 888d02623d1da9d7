/*
 * Fills the page with a notice, a way back and a way to try again. It does no connection test
 * itself: the retry only puts a new token into the store, and the page stays open until something
 * else navigates.
 */
import { StyleSheet, View } from 'react-native';

import { useBackKey } from '@/shell/dialogs';
import { goBack } from '@/shell/navigation';
import { cdispatch } from '@/shell/store';
import { NewReloadToken } from '@/shell/store/reloadToken';
import { space, surface } from '@/shell/theme/look';
import { ActionBar } from '@/shell/widgets/ActionBar';
import { AppText } from '@/shell/widgets/AppText';
import { Button } from '@/shell/widgets/Button';
import { Picture } from '@/shell/widgets/Picture';
import { StatusBand } from '@/shell/widgets/StatusBand';

/** Says that the connection is lost. */
export function NoInternet() {
  // Gives the hardware back key the same effect as the Back button.
  useBackKey(goBack);
  // The token is made at the press and not at render, so a second press doesn't just send the
  // first one's token again.
  const CheckInternet = () => cdispatch({ type: 'ReCheckInternet', payload: NewReloadToken() });
  return (
    <View style={styles.page}>
      <StatusBand />
      <View style={styles.middle}>
        <Picture name="no-internet" size={150} />
        <AppText kind="title" role="heading">
          No Internet Connection
        </AppText>
        <View>
          <AppText kind="input" color="quiet" style={styles.text}>
            {'Please check your internet '}
          </AppText>
          <AppText kind="input" color="quiet" style={styles.text}>
            {'  connection and try again'}
          </AppText>
        </View>
      </View>
      <ActionBar>
        <Button title="Back" kind="neutral" onPress={goBack} />
        <Button title="Try again" onPress={CheckInternet} />
      </ActionBar>
    </View>
  );
}

/**
 * The middle part takes all the free height, which keeps the action bar at the bottom.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: surface.card },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: space.card },
  text: { textAlign: 'center' },
});
