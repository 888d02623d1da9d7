/*
 * Edits one line's status, value and remarks on an overlay, holding a draft of them in local
 * state. The draft is filled from the line once, at the first render. A picked status goes into
 * the draft and is reported at once through onPickStatus, while typed text leaves only through
 * onSave. Saving runs in a fixed order: beforeSave, the status check, onSave, then onClose; a
 * refused status stops it after the check, so the dialog stays open with the draft kept.
 */
import { useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { readingKeyboard } from '@/platform/readingKeyboard';
import { alert, refuse } from '@/shell/dialogs';
import { useUnsent } from '@/shell/hooks/useUnsent';
import { isPositive } from '@/shell/store/compare';
import { space } from '@/shell/theme/look';
import { AppText } from '@/shell/widgets/AppText';
import { Card } from '@/shell/widgets/Card';
import { Footer } from '@/shell/widgets/Footer';
import { Mytextinput } from '@/shell/widgets/Mytextinput';
import { OverlayScreen } from '@/shell/widgets/OverlayScreen';

import { optionOf, type Line, type LineDetails, type StatusOption } from './line';
import { StatusField } from './StatusField';
import type { StatusOptions } from './useStatusOptions';

/** The title of a module's dialog and the lengths of its inputs. */
export type DialogFormat = { title: string; valueLength: number; remarksLength: number; showsCounts: boolean };

/**
 * The value takes at most 5 characters, so "120.5" just fits.
 */
export const shortEntries: DialogFormat = { title: 'Checkpoint Details', valueLength: 5, remarksLength: 150, showsCounts: true };
export const longEntries: DialogFormat = { title: 'View Details', valueLength: 250, remarksLength: 250, showsCounts: false };

export type CheckpointDialogProps = {
  format: DialogFormat;
  line: Line;
  heading?: string;
  /** Follows the heading, such as "# (3/12)". */
  position?: string;
  statuses: StatusOptions;
  /**
   * When true, Save also goes through while the status id is still 0.
   */
  isStatusOptional?: boolean;
  /**
   * Runs at the pick, before Save, so a handler that writes the status to the list changes the
   * line while the dialog is still open.
   */
  onPickStatus?(status: StatusOption): void;
  /** Called on every tap of Save, before the status is checked. */
  beforeSave?(): void;
  /** The dialog closes at once, whatever the service answers. */
  onSave(details: LineDetails): void;
  onClose(): void;
  /** By default the back key does nothing, so that it can't discard what was typed. */
  onBackKey?(): void;
  /** Further cards: the picture, pick lists, sub-checkpoints. */
  children?: ReactNode;
};

/** Status, value and remarks of one checkpoint. Render it with the line's id as its `key`. */
export function CheckpointDialog(props: CheckpointDialogProps) {
  const { format, line, heading = 'List Of Checkpoint(s)', position, statuses, isStatusOptional = false } = props;
  const { onPickStatus, beforeSave, onSave, onClose, onBackKey, children } = props;
  // The initialiser runs only at the first render, so a line that changes later doesn't overwrite
  // the draft. That is why another line needs another `key`: without it, the earlier line's status
  // and text would stay in the inputs.
  const [status, setStatus] = useState(() => optionOf(line));
  const [value, setValue] = useState(line.value);
  const [remarks, setRemarks] = useState(line.remarks);
  useUnsent(status.id);

  const pick = (option: StatusOption) => {
    setStatus(option);
    onPickStatus?.(option);
  };

  const save = () => {
    beforeSave?.();
    // The status id is 0 while none is chosen, and such a save is refused unless the status is
    // optional. The key 'status' is the name that StatusField gives its field.
    if (!isStatusOptional && !isPositive(status.id)) return refuse(['status', 'Please select the checklist status.'], alert);
    // Value and remarks go out as typed, untrimmed. What an emptied value means is left to the
    // receiver: withSavedDetails, for one, keeps the earlier value.
    onSave({ status, value, remarks });
    onClose();
  };

  // Builds the props that both inputs share. With counts on, "120" in the value input gives the
  // title "Enter the value (3/5)", and an empty input shows the bare title. The accessibility
  // label leaves the count out, so it stays the same while typing.
  const input = (title: string, text: string, maxLength: number) => ({
    title: format.showsCounts && text !== '' ? `${title} (${text.length}/${maxLength})` : title,
    accessibilityLabel: title,
    value: text,
    maxLength,
  });

  return (
    <OverlayScreen title={format.title} onBack={onClose} {...(onBackKey && { onBackKey })} footer={<Footer title="Save" nextBtn={save} />}>
      <Card apart>
        <View style={styles.heading}>
          <AppText kind="label" color="quiet">
            {heading}
          </AppText>
          <AppText kind="label" color="red">
            {position}
          </AppText>
        </View>
        <AppText kind="strong">{line.name}</AppText>
        {line.range && (
          <View style={styles.range}>
            <View style={styles.half}>
              <Mytextinput title="Minimum value" value={line.range.min} editable={false} />
            </View>
            <View style={styles.half}>
              <Mytextinput title="Maximum value" value={line.range.max} editable={false} />
            </View>
          </View>
        )}
        <Mytextinput {...input('Enter the value', value, format.valueLength)} keyboardType={readingKeyboard} onChangeText={setValue} />
        <Mytextinput {...input('Enter the remarks', remarks, format.remarksLength)} multiline numberOfLines={2} onChangeText={setRemarks} />
        <StatusField status={status} options={statuses} onChoose={pick} />
      </Card>
      {children}
    </OverlayScreen>
  );
}

const styles = StyleSheet.create({
  heading: { flexDirection: 'row', justifyContent: 'space-between', gap: space.part, marginBottom: -space.pair },
  range: { flexDirection: 'row', gap: space.cards },
  half: { flex: 1 },
});
