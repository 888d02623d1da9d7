import { StyleSheet, View } from 'react-native';

import { useIsMounted } from '@/shell/hooks/useIsMounted';
import { formSelect } from '@/shell/service';
import { cdispatch, getState, useFields, useWatch } from '@/shell/store';
import type { OccupantQuestionRow } from '@/shell/store/rows/occupant';
import { line, space } from '@/shell/theme/look';
import { AppText } from '@/shell/widgets/AppText';
import { Card } from '@/shell/widgets/Card';
import { SwitchRow } from '@/shell/widgets/ChoiceRow';

async function LoadOccupantQuestions(isMounted: () => boolean): Promise<void> {
  const { ok, rows } = await formSelect<OccupantQuestionRow>(831, 'OCCUPANTQUESTID', {});
  // Answers from an earlier visit in the same stage are kept.
  if (!ok || !isMounted() || getState().QuestionList.length > 0) return;
  cdispatch({ type: 'QuestionList', payload: rows.map((row) => ({ ...row, IsOccupantQuest: 0 as const })) });
}

/** The tenant's yes/no questions. The service has no request that takes the answers. */
export function OccupantQuestions() {
  const { QuestionList } = useFields('QuestionList');
  const isMounted = useIsMounted();
  useWatch([], () => LoadOccupantQuestions(isMounted));

  const toggleSwitch = (question: OccupantQuestionRow, isYes: boolean) => {
    const answered: OccupantQuestionRow = { ...question, IsOccupantQuest: isYes ? 1 : 0 };
    cdispatch({ type: 'QuestionList', payload: QuestionList.map((row) => (row === question ? answered : row)) });
  };

  if (QuestionList.length === 0) return null;
  return (
    <Card>
      <AppText kind="strong" role="heading" style={styles.title}>
        Occupant Feedback
      </AppText>
      {QuestionList.map((question, index) => (
        <View key={index} style={styles.question}>
          <SwitchRow
            label={`${index + 1}. ${question.OccupantQuestName ?? ''}`}
            caption={question.IsOccupantQuest === 1 ? 'Yes' : 'No'}
            value={question.IsOccupantQuest === 1}
            onChange={(isYes) => toggleSwitch(question, isYes)}
          />
        </View>
      ))}
    </Card>
  );
}

const styles = StyleSheet.create({
  title: { marginBottom: space.part },
  question: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: line.hair, paddingVertical: space.pair },
});
