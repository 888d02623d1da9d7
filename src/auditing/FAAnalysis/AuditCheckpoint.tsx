/*
 * Draws one line of an audit checklist as a card with a link for more, a switch for the answer
 * and, where required, a mark for its picture. It keeps no state: the answer is read from the
 * line, and presses are reported with the line's id. A change therefore shows only once the parent
 * passes in an updated line.
 */
import { Pressable, StyleSheet, View } from 'react-native';

import { sameId } from '@/shell/store/compare';
import { ink, space } from '@/shell/theme/look';
import { moderatescale } from '@/shell/theme/scaling';
import { AppText } from '@/shell/widgets/AppText';
import { SwitchTrack } from '@/shell/widgets/ChoiceRow';
import { Icon } from '@/shell/widgets/Icon';
import { CheckpointCard } from '@/steps/checklist/CheckpointCard';
import { DONE, NOT_DONE, type Line, type Verdict } from '@/steps/checklist/line';

type Props = {
  line: Line;
  /** A mandatory line that is still unanswered. */
  isOpen: boolean;
  /** Marks whether the line has its picture. */
  needsPicture: boolean;
  /**
   * Receives the new status itself, not a request to toggle.
   */
  onAnswer(id: string, status: Verdict): void;
  onMore(id: string): void;
};

/** A check point with the link to its dialog and its Done switch. */
export function AuditCheckpoint({ line, isOpen, needsPicture, onAnswer, onMore }: Props) {
  const { id, name, status, row } = line;
  // Only DONE turns the switch on. A line without an answer looks like one answered NOT_DONE, and
  // pressing either reports DONE.
  const isDone = status === DONE;
  // An FAImage of 1 in the row stands for an added picture. When no picture is needed, the corner
  // gets false, which React renders as nothing.
  return (
    <CheckpointCard
      line={line}
      isOpen={isOpen}
      icon={<Icon name="clipboard-check-outline" size={18} />}
      corner={needsPicture && <PictureMark of={name} hasPicture={sameId(row.FAImage, 1)} />}
    >
      <View style={styles.controls}>
        <Pressable
          role="button"
          accessibilityLabel={`More: ${name}`}
          onPress={() => onMore(id)}
          style={({ pressed }) => [styles.more, pressed && styles.pressed]}
        >
          <AppText kind="tile" color="blue">
            {'More '}
          </AppText>
          <Icon name="chevron-right" size={18} />
        </Pressable>
        <Pressable
          role="switch"
          accessibilityLabel={`Done: ${name}`}
          aria-checked={isDone}
          onPress={() => onAnswer(id, isDone ? NOT_DONE : DONE)}
          style={styles.switch}
        >
          <SwitchTrack value={isDone} />
          <AppText kind="label" color={isDone ? 'green' : 'red'}>
            {isDone ? 'Done' : 'Not Done'}
          </AppText>
        </Pressable>
      </View>
    </CheckpointCard>
  );
}

/**
 * The label carries both the state and the name of the check point, because the icon alone tells a
 * screen reader nothing.
 */
const PictureMark = ({ of, hasPicture }: { of: string; hasPicture: boolean }) => (
  <View accessible role="img" accessibilityLabel={`${hasPicture ? 'Picture added' : 'No picture'}: ${of}`}>
    <Icon name={hasPicture ? 'image-size-select-actual' : 'image-off'} size={18} color={hasPicture ? ink.blue : ink.quiet} />
  </View>
);

/**
 * The smallest touch area of both controls, scaled to the device. `as const` keeps 'center' a
 * literal; as a plain string it would not fit the style type.
 */
const target = { minHeight: moderatescale(44), minWidth: moderatescale(72), alignItems: 'center' } as const;
const styles = StyleSheet.create({
  controls: { flexDirection: 'row', justifyContent: 'space-between' },
  more: { ...target, flexDirection: 'row', paddingRight: space.dialog },
  switch: { ...target, justifyContent: 'center', gap: space.pair },
  pressed: { opacity: 0.6 },
});
