import { useId, useLayoutEffect, useRef, useState, type ReactNode } from 'react';
import { StyleSheet, TextInput, View, type TextInputProps } from 'react-native';

import { fitToText } from '@/platform/fitToText';

import { useFieldError } from '../dialogs/refusal';
import { useUnsent } from '../hooks/useUnsent';
import { getState } from '../store';
import { ColorPalette } from '../theme/ColorPalette';
import { ink, line, radius, space, surface, type } from '../theme/look';
import { moderatescale } from '../theme/scaling';
import { AppText } from './AppText';
import { cleaningNotice, type Cleaning } from './cleaningNotice';
import { errorProps, FieldError } from './FieldError';
import { useNextField } from './FieldGroup';
import { labelledBy } from './fieldLabel';
import { FieldNotice, noticeProps } from './FieldNotice';
import { useTypedText } from './useTypedText';

export type MytextinputProps = Omit<TextInputProps, 'style'> & {
  title: string;
  value: string;
  labelColor?: string;
  /** The colour of the bottom line, without and with the focus. */
  underlineColor?: string;
  activeColor?: string;
  /** Makes the field white, for tinted backgrounds. */
  onTint?: boolean;
  /** The field's name in `refuse`. */
  name?: string;
  /** The cleaning that the text gets before it is sent. The field warns when that changes its meaning. */
  cleaning?: Cleaning;
  /** Set to false where the text is no work that could be lost. */
  isWork?: boolean;
  /** An icon button at the right of the text. */
  right?: ReactNode;
};

/** A text field with a floating label. The return key never adds a line break, not even in a multiline field. */
export function Mytextinput({
  title,
  value,
  labelColor = ColorPalette.darkblue,
  underlineColor = line.edge,
  activeColor = ink.blue,
  onTint = false,
  name,
  cleaning,
  isWork = true,
  right,
  editable = true,
  multiline = false,
  numberOfLines = 1,
  placeholder,
  onChangeText,
  onFocus,
  onBlur,
  ...field
}: MytextinputProps) {
  // Text in the store belongs to a work order, which knows whether it is sent.
  const [isInStore, setIsInStore] = useState(true);
  const text = useTypedText(value, (typed) => {
    const before = getState();
    onChangeText?.(typed);
    setIsInStore(getState() !== before);
  });
  useUnsent(isInStore ? '' : value, !editable || !isWork);
  const [focused, setFocused] = useState(false);
  const [area, error] = useFieldError(name, value);
  const reason = useId();
  const noticeId = useId();
  const label = useId();
  const notice = cleaningNotice(value, cleaning);
  const input = useRef<TextInput>(null);
  const nextField = useNextField(input, editable);
  useLayoutEffect(() => fitToText(input.current), [text.value]);
  const [hasNext, setHasNext] = useState(false);
  const raised = focused || value !== '';
  const ground = !editable ? surface.off : onTint ? surface.card : surface.canvas;
  return (
    <View ref={area} collapsable={false}>
      <View style={[styles.field, { backgroundColor: ground }]}>
        <TextInput
          ref={input}
          accessibilityLabel={title.trim()}
          {...labelledBy(label)}
          allowFontScaling={false}
          returnKeyType={hasNext ? 'next' : 'default'}
          submitBehavior={hasNext ? 'submit' : 'blurAndSubmit'}
          // A browser ignores `submitBehavior`, and keeps the line break out only if there is a submit handler.
          blurOnSubmit
          onSubmitEditing={() => void (multiline || nextField()?.focus())}
          cursorColor={ink.blue}
          placeholderTextColor={ink.quiet}
          {...noticeProps(noticeId, notice)}
          {...errorProps(reason, error)}
          {...field}
          {...text}
          editable={editable}
          multiline={multiline}
          // So an iPhone scrolls the page to the line that is typed.
          scrollEnabled={false}
          placeholder={raised ? placeholder : undefined}
          onFocus={(event) => {
            setFocused(true);
            setHasNext(!multiline && !field.onSubmitEditing && nextField() !== undefined);
            onFocus?.(event);
          }}
          onBlur={(event) => {
            setFocused(false);
            onBlur?.(event);
          }}
          style={[
            styles.input,
            multiline && [styles.lines, { minHeight: top + bottom + numberOfLines * type.input.lineHeight }],
            !editable && { color: ink.quiet },
          ]}
        />
        {/* Covers long text that scrolls under the label. */}
        <View aria-hidden pointerEvents="none" style={[styles.label, raised && [styles.raised, { backgroundColor: ground }]]}>
          <AppText
            nativeID={label}
            kind="input"
            numberOfLines={1}
            style={[{ color: editable ? labelColor : ink.quiet }, raised && styles.small]}
          >
            {title}
          </AppText>
        </View>
        {right && <View style={styles.right}>{right}</View>}
        {editable && (
          <View
            style={[
              styles.line,
              { backgroundColor: focused ? activeColor : underlineColor },
              focused && styles.focusedLine,
              error !== '' && styles.refusedLine,
            ]}
          />
        )}
      </View>
      {error !== '' && <FieldError id={reason} text={error} />}
      <FieldNotice id={noticeId} text={notice} />
    </View>
  );
}

const top = moderatescale(26);
const bottom = moderatescale(8);
const height = moderatescale(56);
const styles = StyleSheet.create({
  field: { flexDirection: 'row', borderTopLeftRadius: radius.card, borderTopRightRadius: radius.card, overflow: 'hidden' },
  label: { position: 'absolute', left: space.card, right: space.card, top: (height - type.input.lineHeight) / 2 },
  raised: { top: 0, height: top, paddingTop: moderatescale(8) },
  small: { fontSize: type.label.fontSize, lineHeight: type.label.lineHeight },
  input: {
    flex: 1,
    minWidth: 0,
    minHeight: height,
    paddingTop: top,
    paddingBottom: bottom,
    paddingHorizontal: space.card,
    fontSize: type.input.fontSize,
    color: ink.text,
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
  lines: { lineHeight: type.input.lineHeight, textAlignVertical: 'top' },
  right: { padding: moderatescale(6) },
  line: { position: 'absolute', left: 0, right: 0, bottom: 0, height: 1 },
  focusedLine: { height: 2 },
  refusedLine: { height: 2, backgroundColor: ink.red },
});
