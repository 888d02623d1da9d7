import { StyleSheet, View } from 'react-native';

import { ink, radius, space } from '../theme/look';
import { moderatescale } from '../theme/scaling';
import { AppText } from '../widgets/AppText';
import { Button } from '../widgets/Button';
import { Panel } from '../widgets/Panel';
import { useQuestions, useToast, type Question } from './queue';

/** Draws the alerts, questions and toasts of the whole app, above every screen. */
export function DialogHost() {
  const [question] = useQuestions();
  const toast = useToast();
  return (
    <>
      {question && <QuestionPanel key={question.id} question={question} />}
      {toast && (
        <View pointerEvents="none" style={[styles.place, toast.strip && styles.edgeToEdge, toast.top && styles.top]}>
          <View style={[styles.toast, toast.strip && styles.strip, { backgroundColor: toast.background ?? '#000000' }]}>
            <AppText kind="label" role="alert" style={[styles.message, { color: toast.color ?? ink.white }]}>
              {toast.message}
            </AppText>
          </View>
        </View>
      )}
    </>
  );
}

function QuestionPanel({ question: { title, text, choices, answer } }: { question: Question }) {
  return (
    <Panel title={title}>
      {text !== '' && <AppText kind="input">{text}</AppText>}
      <View style={styles.choices}>
        {choices.map(({ text: choice, kind }) => (
          <View key={choice} style={styles.choice}>
            <Button title={choice} kind={kind === 'main' ? 'primary' : 'neutral'} onPress={() => answer(choice)} />
          </View>
        ))}
      </View>
    </Panel>
  );
}

const styles = StyleSheet.create({
  choices: { flexDirection: 'row', gap: space.part, marginTop: space.part },
  choice: { flex: 1 },
  place: { position: 'absolute', left: moderatescale(20), right: moderatescale(20), bottom: moderatescale(55), alignItems: 'center' },
  edgeToEdge: { left: 0, right: 0, bottom: moderatescale(50), alignItems: 'stretch' },
  top: { top: moderatescale(55), bottom: 'auto' },
  toast: { borderRadius: radius.pill, paddingHorizontal: space.dialog, paddingVertical: space.cards },
  strip: { borderRadius: 0 },
  message: { fontWeight: '700', textAlign: 'center' },
});
