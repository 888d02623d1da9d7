import { StyleSheet, Text, View } from 'react-native';
import { TextInput, type TextInputProps } from 'react-native-paper';

import { ColorPalette } from '../theme/ColorPalette';
import { ink, line, radius, space, surface, type } from '../theme/look';
import { moderatescale } from '../theme/scaling';
import { AppText } from './AppText';

export type MytextinputProps = Omit<TextInputProps, 'mode' | 'label' | 'theme' | 'style' | 'contentStyle' | 'error' | 'disabled'> & {
  title: string;
  labelColor?: string;
  /** On a tinted ground the field is white. */
  onTint?: boolean;
  /** Why the text can't be taken. */
  error?: string;
  /** Room that is kept free at the right of the text. */
  besideText?: number;
};

/** The text field with its label inside, which rises above the text. */
export function Mytextinput({
  title,
  labelColor = ColorPalette.darkblue,
  onTint = false,
  error = '',
  editable = true,
  besideText = 0,
  ...field
}: MytextinputProps) {
  const ground = !editable ? surface.off : onTint ? surface.card : surface.canvas;
  return (
    <View>
      <TextInput
        mode="flat"
        label={
          <Text allowFontScaling={false} style={{ color: editable ? labelColor : ink.quiet }}>
            {title}
          </Text>
        }
        accessibilityLabel={title.trim()}
        allowFontScaling={false}
        maxFontSizeMultiplier={1}
        returnKeyType="default"
        submitBehavior={field.multiline ? undefined : 'blurAndSubmit'}
        editable={editable}
        textColor={editable ? ink.text : ink.quiet}
        cursorColor={ink.blue}
        underlineColor={editable ? line.edge : 'transparent'}
        activeUnderlineColor={ink.blue}
        underlineStyle={error !== '' && styles.refused}
        theme={{ roundness: radius.card }}
        style={[styles.field, { backgroundColor: ground }]}
        contentStyle={besideText > 0 && { paddingRight: moderatescale(besideText) }}
        {...field}
      />
      {error !== '' && (
        <AppText color="red" role="alert" style={styles.reason}>
          {error}
        </AppText>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  field: { minHeight: moderatescale(56), fontSize: type.input.fontSize, lineHeight: type.input.lineHeight },
  refused: { backgroundColor: ink.red, transform: [{ scaleY: 2 }] },
  reason: { fontSize: type.label.fontSize, marginTop: space.pair, marginLeft: space.sheet },
});
