import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useAnnounced } from '@/platform/announce';

import { ink, radius, space } from '../theme/look';
import { moderatescale } from '../theme/scaling';
import { AboveKeyboard } from '../widgets/AboveKeyboard';
import { AppText } from '../widgets/AppText';
import { Button } from '../widgets/Button';
import { ButtonRow } from '../widgets/ButtonRow';
import { FadeIn } from '../widgets/FadeIn';
import { LayeredPage } from '../widgets/Layers';
import { Panel } from '../widgets/Panel';
import { useFooterHeight } from './footerHeight';
import { useQuestions, useToast, type Question, type VisibleToast } from './queue';
import { TapShield } from './TapShield';

/**
 * Renders alerts, confirmations and toasts above all screens. A dialog hides its siblings from screen readers, so the toast
 * is rendered outside it.
 */
export function DialogHost({ children }: { children: ReactNode }) {
  const [question] = useQuestions();
  const toast = useToast();
  return (
    <>
      <TapShield>
        <LayeredPage>
          {children}
          {question && <QuestionPanel key={question.id} question={question} />}
        </LayeredPage>
      </TapShield>
      {toast && <Toast key={toast.id} toast={toast} />}
    </>
  );
}

function Toast({ toast: { message, background = '#000000', color = ink.white, strip, top } }: { toast: VisibleToast }) {
  const insets = useSafeAreaInsets();
  const footerHeight = useFooterHeight();
  useAnnounced(message);
  const distance = moderatescale(strip ? 50 : 55);
  const aboveFooter = footerHeight + (strip ? 0 : space.sheet);
  const place = top ? { marginTop: distance + insets.top } : { marginBottom: Math.max(distance + insets.bottom, aboveFooter) };
  return (
    // Most toasts follow typing, so keep them above the keyboard.
    <AboveKeyboard pointerEvents="none" style={[styles.layer, top && styles.atTop]}>
      <FadeIn style={[styles.toast, strip && styles.strip, place, { backgroundColor: background }]}>
        <AppText kind="label" role="alert" aria-live="polite" style={[styles.message, { color }]}>
          {message}
        </AppText>
      </FadeIn>
    </AboveKeyboard>
  );
}

function QuestionPanel({ question: { title, text, choices, answer } }: { question: Question }) {
  return (
    <Panel title={title}>
      {text !== '' && <AppText kind="input">{text}</AppText>}
      <View style={styles.choices}>
        <ButtonRow>
          {choices.map(({ text: choice, kind }) => (
            <Button key={choice} title={choice} kind={kind} onPress={() => answer(choice)} />
          ))}
        </ButtonRow>
      </View>
    </Panel>
  );
}

const styles = StyleSheet.create({
  choices: { marginTop: space.part },
  layer: { position: 'absolute', inset: 0, justifyContent: 'flex-end', alignItems: 'center' },
  atTop: { justifyContent: 'flex-start' },
  toast: {
    marginHorizontal: moderatescale(20),
    borderRadius: radius.pill,
    paddingHorizontal: space.dialog,
    paddingVertical: space.card,
  },
  strip: { alignSelf: 'stretch', marginHorizontal: 0, borderRadius: 0 },
  message: { fontWeight: '700', textAlign: 'center' },
});
