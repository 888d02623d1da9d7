import { StyleSheet } from 'react-native';
import { TextInput, type TextInputProps } from 'react-native-paper';

import { ColorPalette } from '../theme/ColorPalette';
import { ink, line, radius, surface, type } from '../theme/look';
import { moderatescale } from '../theme/scaling';

type Props = Omit<TextInputProps, 'mode' | 'label' | 'theme' | 'style'> & {
  title: string;
  labelColor?: string;
  /** On a tinted ground the field is white. */
  onTint?: boolean;
};

/** The text field with its label inside, which rises above the text. */
export function Mytextinput({ title, labelColor = ColorPalette.darkblue, onTint = false, editable = true, ...field }: Props) {
  return (
    <TextInput
      mode="flat"
      label={title}
      accessibilityLabel={title}
      allowFontScaling={false}
      maxFontSizeMultiplier={1}
      returnKeyType="default"
      submitBehavior={field.multiline ? undefined : 'blurAndSubmit'}
      editable={editable}
      underlineColor={editable ? line.edge : 'transparent'}
      activeUnderlineColor={ink.blue}
      theme={{ roundness: radius.card, colors: { onSurfaceVariant: labelColor, primary: labelColor } }}
      style={[styles.field, { backgroundColor: !editable ? surface.off : onTint ? surface.card : surface.canvas }]}
      contentStyle={type.input}
      {...field}
    />
  );
}

const styles = StyleSheet.create({ field: { minHeight: moderatescale(56) } });
