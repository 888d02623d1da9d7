import { getState } from '@/shell/store';
import { Button } from '@/shell/widgets/Button';
import { Panel } from '@/shell/widgets/Panel';

import type { PhotoList, Source } from './photoSpec';

const allowed: Record<string, readonly Source[]> = { Camera: ['camera'], Gallery: ['library'] };

/** The photo sources that the selected work order allows; both by default. */
export const sourcesAllowed = (): readonly Source[] =>
  allowed[getState().SelectedCCmComplaint[0]?.MediaOption ?? 'Both'] ?? ['camera', 'library'];

const defaultTexts = { title: 'Select Images', camera: 'Take Photo', library: 'Choose from Gallery' };

type Props = {
  texts?: PhotoList['chooser'];
  sources: readonly Source[];
  libraryFirst?: boolean;
  busy?: Source;
  onChoose(source: Source): void;
  onClose(): void;
};

export function SourceChooser({ texts = defaultTexts, sources, libraryFirst, busy, onChoose, onClose }: Props) {
  const entry = (source: Source, name: 'camera' | 'image-outline') =>
    sources.includes(source) && (
      <Button
        title={texts[source]}
        kind="second"
        icon={{ name }}
        busy={busy === source}
        disabled={busy !== undefined}
        onPress={() => onChoose(source)}
      />
    );
  // While a photo is being prepared, only Cancel may drop it.
  const dismiss = busy ? undefined : onClose;
  return (
    <Panel title={texts.title} onBackKey={dismiss} onTapOutside={dismiss}>
      {!libraryFirst && entry('camera', 'camera')}
      {entry('library', 'image-outline')}
      {libraryFirst && entry('camera', 'camera')}
      <Button title="Cancel" kind="neutral" onPress={onClose} />
    </Panel>
  );
}
