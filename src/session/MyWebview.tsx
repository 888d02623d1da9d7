import { useIsFocused, useNavigationState } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { log } from '@/platform/log';
import { readStored } from '@/platform/storage';
import { WebPane } from '@/platform/WebPane';
import { noAnswer } from '@/shell/dialogs';
import { ColorPalette } from '@/shell/theme/ColorPalette';
import { surface } from '@/shell/theme/look';
import { AboveKeyboard } from '@/shell/widgets/AboveKeyboard';
import { EmptyState } from '@/shell/widgets/EmptyState';

import { loginByPortal } from './requests';
import { signIn } from './signIn';
import { useDoubleBackExit } from './useDoubleBackExit';

/** Sign-in for a tenant with a web portal, whose page posts the login authorisation. */
export function MyWebview() {
  const isFocused = useIsFocused();
  const { top, bottom } = useSafeAreaInsets();
  const [page, setPage] = useState('');
  const [attempt, setAttempt] = useState(1);
  // A swipe may return to the entity key, but not to the empty home that a logout leaves behind.
  const isAboveHome = useNavigationState(({ routes }) => routes.some(({ name }) => name === 'home'));
  useDoubleBackExit({ allowsSwipe: !isAboveHome });

  useEffect(() => {
    readStored('WebUrl').then(
      (address) => (address ? setPage(address) : log('Entity key not found.')),
      (failure) => log('Entity key not found.', failure),
    );
  }, []);

  const WebTokenLogin = (authorisation: string, clearStorage: () => void) =>
    void signIn(loginByPortal(authorisation), { auditPhotos: false, onAccepted: clearStorage });

  // Unmount the portal once home covers it, so that later messages are ignored and a logout doesn't reveal the previous user's
  // portal session.
  return (
    <View style={[styles.screen, { paddingTop: top }]}>
      <AboveKeyboard style={styles.page}>
        {isFocused && page !== '' && (
          <WebPane
            key={attempt}
            url={page}
            title="Sign in"
            onMessage={WebTokenLogin}
            loader={<EmptyState loading />}
            failure={<EmptyState failure={noAnswer} onRetry={() => setAttempt(attempt + 1)} />}
          />
        )}
        <View style={{ height: bottom }} />
      </AboveKeyboard>
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: ColorPalette.headercolor },
  page: { flex: 1, backgroundColor: surface.card },
});
