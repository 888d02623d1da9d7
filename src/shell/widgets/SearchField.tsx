/*
 * A search box whose text belongs to the caller: typing goes through `useTypedText`, and the clear
 * button reports an empty string to the same `onChangeText`. The only state kept here is the
 * focus, which colours the border.
 */
import { useId, useState } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';

import { ink, radius, space, surface, type } from '../theme/look';
import { moderatescale } from '../theme/scaling';
import { HiddenLabel, labelledBy } from './fieldLabel';
import { Icon } from './Icon';
import { IconButton } from './IconButton';
import { useTypedText } from './useTypedText';

type Props = {
  value: string;
  onChangeText(text: string): void;
  /** The keyboard's search key was pressed. */
  onSubmit?(): void;
  placeholder?: string;
  autoFocus?: boolean;
};

/**
 * The placeholder is also the accessibility label and the hidden label's text, so a caller that
 * changes it renames the field for screen readers too.
 */
export function SearchField({ value, onChangeText, onSubmit, placeholder = 'Search', autoFocus = false }: Props) {
  const text = useTypedText(value, onChangeText);
  // Unique per instance, so two search fields on one screen don't refer to each other's hidden
  // label.
  const label = useId();
  const [focused, setFocused] = useState(false);
  return (
    <View style={[styles.field, focused && styles.focused]}>
      <Icon name="magnify" />
      <HiddenLabel id={label} text={placeholder} />
      <TextInput
        role="searchbox"
        accessibilityLabel={placeholder}
        {...labelledBy(label)}
        allowFontScaling={false}
        autoCorrect={false}
        autoFocus={autoFocus}
        placeholder={placeholder}
        placeholderTextColor={ink.quiet}
        returnKeyType="search"
        {...text}
        onSubmitEditing={onSubmit}
        onFocus={() => setFocused(true)}
        onBlur={() => setFocused(false)}
        style={styles.input}
      />
      {value !== '' && <IconButton icon={{ name: 'close' }} label="Clear search" color={ink.quiet} onPress={() => onChangeText('')} />}
    </View>
  );
}

/**
 * The border is as wide without focus, only in the background's colour, so focusing recolours it
 * and moves nothing. `minWidth: 0` lets the input shrink in its row on the web, and `outlineWidth:
 * 0` removes the browser's own focus ring, which the blue border replaces.
 */
const styles = StyleSheet.create({
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    height: moderatescale(48),
    paddingLeft: space.cards,
    borderRadius: radius.card,
    borderWidth: 2,
    borderColor: surface.canvas,
    backgroundColor: surface.canvas,
  },
  focused: { borderColor: ink.blue },
  input: {
    flex: 1,
    minWidth: 0,
    height: '100%',
    fontSize: type.input.fontSize,
    paddingVertical: 0,
    paddingHorizontal: space.cards,
    color: ink.text,
    outlineWidth: 0,
    outlineStyle: 'solid',
  },
});
