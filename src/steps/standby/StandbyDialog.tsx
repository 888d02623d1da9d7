import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { cleanText } from '@/shell/service/cleanText';
import { AppText } from '@/shell/widgets/AppText';
import { Button } from '@/shell/widgets/Button';
import { ButtonRow } from '@/shell/widgets/ButtonRow';
import { Dots } from '@/shell/widgets/Dots';
import { Panel } from '@/shell/widgets/Panel';
import { ProgressRing } from '@/shell/widgets/ProgressRing';
import { RemarksField } from '@/shell/widgets/RemarksField';
import { TextButton } from '@/shell/widgets/TextButton';

export type DialogTexts = {
  prompt: readonly string[];
  /** The label of the remarks field. */
  field: string;
  /** Shown with the progress ring. Without it the form stays, with a loader in place of its buttons. */
  progress?: { title: string; text: string };
};

export type StandbyDialogProps = {
  texts: DialogTexts;
  max: number;
  initialRemarks: string;
  /** Defined while the remarks are being sent. */
  percent: number | undefined;
  onCancel(remarks: string): void;
  onOk(remarks: string): void;
  /** Shows a link that leaves the work order without a standby. */
  onLeave?(): void;
};

/** Asks for remarks, then shows the progress of sending them. The back key does not close it. */
export function StandbyDialog({ texts, max, initialRemarks, percent, onCancel, onOk, onLeave }: StandbyDialogProps) {
  // Local, so that a keystroke doesn't render the page behind the dialog.
  const [remarks, setRemarks] = useState(initialRemarks);
  const sending = percent !== undefined;

  if (sending && texts.progress) {
    return (
      <Panel title={texts.progress.title}>
        <AppText kind="input">{texts.progress.text}</AppText>
        <View style={styles.centered}>
          <ProgressRing share={percent / 100} size={90}>
            <AppText kind="figure">{`${percent}%`}</AppText>
          </ProgressRing>
        </View>
      </Panel>
    );
  }

  return (
    <Panel label={texts.prompt.join(' ')}>
      <View>
        {texts.prompt.map((text, index) => (
          <AppText key={text} kind={index === 0 ? 'strong' : 'input'}>
            {text}
          </AppText>
        ))}
      </View>
      <RemarksField
        title={texts.field}
        value={remarks}
        onChangeText={setRemarks}
        max={max}
        countedTo={250}
        cleaning={cleanText}
        autoFocus
        editable={!sending}
      />
      {sending ? (
        <View style={styles.centered}>
          <Dots />
        </View>
      ) : (
        <ButtonRow>
          <Button title="Cancel" kind="refuse" onPress={() => onCancel(remarks)} />
          <Button title="Ok" kind="accept" disabled={cleanText(remarks).trim() === ''} onPress={() => onOk(remarks)} />
        </ButtonRow>
      )}
      {onLeave && !sending && (
        <View style={styles.centered}>
          <TextButton text="Leave without standby" color="red" onPress={onLeave} />
        </View>
      )}
    </Panel>
  );
}

const styles = StyleSheet.create({ centered: { minHeight: 48, alignItems: 'center', justifyContent: 'center' } });
