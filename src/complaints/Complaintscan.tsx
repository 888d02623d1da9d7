/*
 * Reads an asset code with the camera and has the service validate it for the contract in the
 * store. A valid asset's rows go to `complaintassetdata`, from which the ticket form is filled; an
 * invalid one leads back to the contract choice after an alert. A failed request keeps the scanner
 * armed, and the same code is tried again while it stays in view.
 */
import { useNavigation } from '@react-navigation/native';
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { CodeCamera } from '@/capture/codes/CodeCamera';
import { alert, toastFailure } from '@/shell/dialogs';
import { useBusy } from '@/shell/hooks/useBusy';
import { useIsMounted } from '@/shell/hooks/useIsMounted';
import { goBack, openRoute } from '@/shell/navigation';
import { cdispatch, getState } from '@/shell/store';
import { space } from '@/shell/theme/look';
import { moderatescale } from '@/shell/theme/scaling';
import { AppText } from '@/shell/widgets/AppText';
import { Button } from '@/shell/widgets/Button';
import { Dots } from '@/shell/widgets/Dots';
import { Screen } from '@/shell/widgets/Screen';

import { ValidateTicketAsset } from './requests';

/** How long a code that is still in view waits after a failed validation, in milliseconds. */
const retryPause = 3000;

/** Scans the asset that a ticket is about. The service checks the code against the chosen contract. */
export function Complaintscan() {
  const screen = useNavigation();
  const isMounted = useIsMounted();
  const [validating, run] = useBusy();
  // Off after the first verdict: a code still in view must not reopen the form when the user comes back.
  const [isArmed, setIsArmed] = useState(true);
  // A ref is enough, because only `retry` reads it and nothing on the screen depends on it.
  const failed = useRef<{ code: string; at: number }>(undefined);

  const validate = (code: string) =>
    run(async () => {
      // Both new codes and retries pass here, so disarming ends both.
      if (!isArmed) return;
      const answer = await ValidateTicketAsset(getState().ContractIDPK, code);
      // The user may have left during the request; a late answer must not raise an alert or open a
      // route over another screen.
      if (!isMounted() || !screen.isFocused()) return;
      if (!answer.ok) {
        failed.current = { code, at: performance.now() };
        return toastFailure(answer);
      }
      // Any verdict disarms the scanner, valid or not; only the failure above returns before this.
      setIsArmed(false);
      // '0' is the value that marks the asset as invalid. `String` lets the service send it as a
      // number or as text.
      if (String(answer.rows[0]?.InvalidAsset) === '0') {
        return void alert('Invalid Asset', '', 'ok').then(() => openRoute('Selectcomplaint'));
      }
      // Stored before the route opens, because the form picks its ticket and rules from these
      // rows.
      cdispatch({ type: 'complaintassetdata', payload: answer.rows });
      openRoute('Requestcomplaint');
    });

  // Without the pause, a code held in view would repeat a failing request at once. A failure at
  // 10000 ms is tried again only after 13000 ms.
  const retry = () => {
    if (failed.current && performance.now() - failed.current.at > retryPause) void validate(failed.current.code);
  };

  return (
    <Screen title="" scrolls={false}>
      <View style={styles.status}>
        {validating ? (
          <Dots label="Checking the code" />
        ) : (
          <AppText color="quiet">
            {isArmed ? 'Point the camera at the asset’s code.' : 'Go back and tap Scan to read another code.'}
          </AppText>
        )}
      </View>
      <View style={styles.camera}>
        <CodeCamera
          onCode={validate}
          onStillInView={retry}
          rearmMs={5}
          withoutCamera={<Button title="Back" kind="neutral" onPress={goBack} />}
        />
      </View>
    </Screen>
  );
}

const styles = StyleSheet.create({
  status: { height: moderatescale(48), alignItems: 'center', justifyContent: 'center' },
  camera: { flex: 1, marginHorizontal: space.sheet, marginBottom: space.sheet },
});
