import { useIsFocused } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState, type ReactNode } from 'react';
import { AppState, Linking, Platform, StyleSheet, View } from 'react-native';

import { ScanPane, type CameraProblem } from '@/platform/ScanPane';
import { noAnswer } from '@/shell/dialogs';
import { radius, space, surface } from '@/shell/theme/look';
import { AppText } from '@/shell/widgets/AppText';
import { Button } from '@/shell/widgets/Button';
import { Icon } from '@/shell/widgets/Icon';

import { createReadGate } from './readGate';

type Props = {
  /** Called once while a code stays in view. Other codes are ignored until it resolves. */
  onCode(code: string): void | Promise<void>;
  /** The code that was handled last is still in view. */
  onStillInView?(): void;
  /** How long other codes are ignored after one was handled. */
  rearmMs?: number;
  /** Shown when the camera is unavailable. */
  withoutCamera?: ReactNode;
  /** Called when the camera fails or is retried. */
  onCamera?(works: boolean): void;
};

/** A camera that reads codes. It runs only while its screen is focused, and restarts on each focus. */
export function CodeCamera(props: Props) {
  return <View style={styles.place}>{useIsFocused() && <OpenCamera {...props} />}</View>;
}

function OpenCamera({ onCode, onStillInView, rearmMs = Platform.OS === 'ios' ? 7000 : 1000, withoutCamera, onCamera }: Props) {
  const [gate] = useState(() => createReadGate(rearmMs));
  const [problem, setProblem] = useState<CameraProblem>();
  const report = (next: CameraProblem | undefined) => {
    setProblem(next);
    onCamera?.(next === undefined);
  };

  if (problem) {
    return (
      <NoCamera problem={problem} onTryAgain={() => report(undefined)}>
        {withoutCamera}
      </NoCamera>
    );
  }
  return (
    <>
      <ScanPane onCode={(code) => void gate(code, onCode, onStillInView)} onProblem={report} />
      <View pointerEvents="none" style={styles.marker} />
    </>
  );
}

const messages: Record<CameraProblem, { text: string; button: string }> = {
  refused: {
    text: 'The camera is not allowed for this app. If you are not asked again, allow it in the settings.',
    button: 'Allow the camera',
  },
  blocked: { text: 'The camera is not allowed for this app. You can allow it in the settings of the phone.', button: 'Open the settings' },
  missing: { text: 'There is no camera that can be used.', button: 'Try again' },
  unloaded: { text: noAnswer, button: 'Try again' },
  insecure: { text: 'The browser allows the camera only at a secure address (https).', button: 'Try again' },
};

function NoCamera({ problem, onTryAgain, children }: { problem: CameraProblem; onTryAgain(): void; children: ReactNode }) {
  const { text, button } = messages[problem];
  const retry = useEffectEvent(onTryAgain);
  useEffect(() => {
    if (problem !== 'blocked') return undefined;
    // The user may come back from the settings.
    const listener = AppState.addEventListener('change', (state) => void (state === 'active' && retry()));
    return () => listener.remove();
  }, [problem]);
  return (
    <View style={styles.noCamera}>
      <View style={styles.picture}>
        <Icon name="camera-off-outline" size={48} />
      </View>
      <AppText kind="input" role="alert" style={styles.text}>
        {text}
      </AppText>
      <Button title={button} kind="second" onPress={problem === 'blocked' ? () => void Linking.openSettings() : onTryAgain} />
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  place: { flex: 1, overflow: 'hidden', borderRadius: radius.sheet, backgroundColor: surface.off, justifyContent: 'center' },
  marker: {
    alignSelf: 'center',
    width: '70%',
    maxHeight: '80%',
    aspectRatio: 1,
    borderWidth: 3,
    borderColor: '#db2e2e',
    borderRadius: radius.sheet,
  },
  noCamera: { padding: space.dialog, gap: space.card },
  picture: { alignItems: 'center' },
  text: { textAlign: 'center' },
});
