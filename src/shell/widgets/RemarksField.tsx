import { StyleSheet, View } from 'react-native';

import { space } from '../theme/look';
import { moderatescale } from '../theme/scaling';
import { AppText } from './AppText';
import { IconButton } from './IconButton';
import { Mytextinput, type MytextinputProps } from './Mytextinput';

type Props = Pick<MytextinputProps, 'title' | 'error' | 'onTint' | 'autoFocus' | 'editable' | 'onBlur' | 'numberOfLines'> & {
  value: string;
  onChangeText(text: string): void;
  max: number;
  /** The bound that the counter names, where it isn't `max`. */
  countedTo?: number;
  /** Opens the voice input; without it there is no microphone. */
  onDictate?(): void;
};

/** A text of several lines with a counter of its characters. */
export function RemarksField({ value, max, countedTo = max, onDictate, numberOfLines = 5, ...field }: Props) {
  return (
    <View>
      <Mytextinput {...field} value={value} maxLength={max} multiline numberOfLines={numberOfLines} besideText={onDictate && 48} />
      {onDictate && (
        <View style={styles.microphone}>
          <IconButton icon={{ name: 'microphone' }} label={`Dictate ${field.title.replace('*', '').trim()}`} tinted onPress={onDictate} />
        </View>
      )}
      <AppText kind="small" color="green" style={styles.counter}>
        ({value.length}/{countedTo})
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({
  microphone: { position: 'absolute', top: moderatescale(6), right: moderatescale(6) },
  counter: { alignSelf: 'flex-end', marginTop: space.pair },
});
