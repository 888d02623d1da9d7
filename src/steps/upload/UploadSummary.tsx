import type { ReactNode } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';

import { ink, line, radius, space, tint, type } from '@/shell/theme/look';
import { moderatescale } from '@/shell/theme/scaling';
import { AppText } from '@/shell/widgets/AppText';
import { Card } from '@/shell/widgets/Card';

export type SummaryLine = { text: string; done: boolean };

export type SummaryGroup = {
  title: string;
  lines: readonly SummaryLine[];
  /** Opens the page that edits the group. */
  onPress?(): void;
};

/** Green with the first text, or red with the second. */
export const summaryLine = (done: boolean, doneText: string, missingText = doneText): SummaryLine => ({
  done,
  text: done ? doneText : missingText,
});

type Props = { groups: readonly SummaryGroup[]; disabled?: boolean };

/** What is about to be uploaded, as a numbered timeline: green lines are present, red ones are missing. */
export const UploadSummary = ({ groups, disabled = false }: Props) => (
  <Card>
    {groups.map((group, index) => (
      <Group key={group.title} {...group} disabled={disabled}>
        <View style={styles.timeline}>
          <View style={styles.circle}>
            <AppText kind="label" color="white">
              {index + 1}
            </AppText>
          </View>
          {index < groups.length - 1 && <View style={styles.connector} />}
        </View>
        <AppText kind="label" style={[styles.title, groups.some(hasLongWord) && styles.wideTitle]}>
          {group.title.replace(' :', '\u00a0:')}
        </AppText>
        <View style={styles.lines}>
          {group.lines.map(({ text, done }, position) => (
            <AppText key={position} color={done ? 'green' : 'red'}>
              {keepDatesWhole(text)}
            </AppText>
          ))}
        </View>
      </Group>
    ))}
  </Card>
);

/** Such a word would be broken in the usual title column. */
const hasLongWord = ({ title }: SummaryGroup) => /\S{12}/.test(title);

const dates = /(\d{1,4}[-/]\w{1,3}[-/]\d{2,4}(?: \d\d?:[\d:]+(?: [AP]M)?)?)/i;

/** Keeps a date and its time on one line. `numberOfLines` does so at the hyphens, where only browsers would break the line. */
const keepDatesWhole = (text: string): ReactNode =>
  text.split(dates).map((part, index) =>
    index % 2 === 0 ? (
      part
    ) : (
      <Text key={index} allowFontScaling={false} numberOfLines={1}>
        {part.replaceAll(' ', '\u00a0')}
      </Text>
    ),
  );

function Group({ title, onPress, disabled, children }: SummaryGroup & { disabled: boolean; children: ReactNode }) {
  if (!onPress) return <View style={styles.group}>{children}</View>;
  return (
    <Pressable
      role="button"
      accessibilityHint={`Edit ${title.replace(':', '').trim()}`}
      disabled={disabled}
      onPress={onPress}
      style={({ pressed }) => [styles.group, pressed && styles.pressed]}
    >
      {children}
    </Pressable>
  );
}

const circle = moderatescale(26);
const styles = StyleSheet.create({
  // Reaches over the card's side padding, so that the whole row takes the tap.
  group: { flexDirection: 'row', gap: space.part, marginHorizontal: -space.card, paddingHorizontal: space.card, paddingTop: space.part },
  timeline: { alignItems: 'center' },
  circle: {
    width: circle,
    height: circle,
    borderRadius: radius.pill,
    backgroundColor: ink.blue,
    alignItems: 'center',
    justifyContent: 'center',
  },
  connector: { flex: 1, width: 2, marginBottom: -space.part, backgroundColor: line.hair },
  title: { width: moderatescale(74), flexShrink: 0, marginTop: (circle - type.label.lineHeight) / 2 },
  wideTitle: { width: moderatescale(98) },
  lines: {
    flex: 1,
    minHeight: moderatescale(44),
    gap: moderatescale(6),
    paddingTop: (circle - type.value.lineHeight) / 2,
    paddingBottom: space.part,
  },
  pressed: { backgroundColor: tint.blue },
});
