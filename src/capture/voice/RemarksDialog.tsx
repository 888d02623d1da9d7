import { useState } from 'react';

import { useBusy } from '@/shell/hooks/useBusy';
import { cleanText } from '@/shell/service/cleanText';
import { AppText } from '@/shell/widgets/AppText';
import { Button } from '@/shell/widgets/Button';
import { ButtonRow } from '@/shell/widgets/ButtonRow';
import { Panel } from '@/shell/widgets/Panel';
import { RemarksField } from '@/shell/widgets/RemarksField';

type Props = {
  prompt: string;
  /** The label inside the field. */
  title: string;
  /** Sends only letters, digits and spaces. */
  cleaned?: boolean;
  onCancel(): void;
  /** Sends the remarks. The dialog stays open until the caller closes it. */
  onOk(remarks: string): Promise<void>;
};

/** Asks for a reason before something is sent. */
export function RemarksDialog({ prompt, title, cleaned = false, onCancel, onOk }: Props) {
  const [remarks, setRemarks] = useState('');
  const [busy, run] = useBusy();
  const text = cleaned ? cleanText(remarks) : remarks;
  return (
    <Panel label={prompt}>
      <AppText kind="strong">{prompt}</AppText>
      <RemarksField
        title={title}
        value={remarks}
        onChangeText={setRemarks}
        max={250}
        cleaning={cleaned ? cleanText : undefined}
        autoFocus
        editable={!busy}
      />
      <ButtonRow>
        <Button title="Cancel" kind="neutral" disabled={busy} onPress={onCancel} />
        <Button title="Ok" busy={busy} disabled={text.trim() === ''} onPress={() => run(() => onOk(text))} />
      </ButtonRow>
    </Panel>
  );
}
