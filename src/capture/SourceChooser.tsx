/*
 * Offers the camera and the gallery as photo sources, limited to what the selected work order
 * permits.
 */
import { Portal } from 'react-native-paper';

import { getState } from '../shell/store';
import { Button } from '../shell/widgets/Button';
import { Panel } from '../shell/widgets/Panel';
import type { Source } from './photoSpec';

/**
 * 'Both' is left out on purpose of lookup: it and any unlisted value fall through to both sources.
 */
const allowed: Record<string, readonly Source[]> = { Camera: ['camera'], Gallery: ['library'] };

/** Where photos of the chosen work order may come from: as it says itself, else both. */
export const sourcesAllowed = (): readonly Source[] =>
  allowed[getState().SelectedCCmComplaint[0]?.MediaOption ?? 'Both'] ?? ['camera', 'library'];

type Props = { sources: readonly Source[]; busy?: Source; onChoose(source: Source): void; onClose(): void };

/**
 * The parent owns the state: it passes the busy source and closes the panel.
 */
export function SourceChooser({ sources, busy, onChoose, onClose }: Props) {
  // Yields nothing for a source that isn't permitted. While one source is busy both are disabled,
  // but Cancel still works.
  const entry = (source: Source, title: string, name: 'camera' | 'image-outline') =>
    sources.includes(source) && (
      <Button
        title={title}
        kind="second"
        icon={{ name }}
        busy={busy === source}
        disabled={busy !== undefined}
        onPress={() => onChoose(source)}
      />
    );
  return (
    <Portal>
      <Panel title="Select Images" onBackKey={onClose}>
        {entry('camera', 'Take Photo', 'camera')}
        {entry('library', 'Choose from Gallery', 'image-outline')}
        <Button title="Cancel" kind="neutral" onPress={onClose} />
      </Panel>
    </Portal>
  );
}
