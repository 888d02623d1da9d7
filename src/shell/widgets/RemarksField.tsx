import { StyleSheet, View } from 'react-native';

import { space } from '../theme/look';
import { AppText } from './AppText';
import { IconButton } from './IconButton';
import { Mytextinput, type MytextinputProps } from './Mytextinput';

type Props = Omit<MytextinputProps, 'maxLength' | 'multiline' | 'right'> & {
  max: number;
  /** The limit shown in the counter, if not `max`. */
  countedTo?: number;
  /** The number that the counter shows. Default: the length of the value. */
  count?: number;
  /** Opens the voice input; without it there is no microphone. */
  onDictate?(): void;
};

/** A multiline text field with a character counter. */
export function RemarksField({ max, countedTo = max, count, onDictate, numberOfLines = 5, ...field }: Props) {
  const dictate = `Dictate ${field.title.replace('*', '').trim()}`;
  return (
    <View>
      <Mytextinput
        {...field}
        maxLength={max}
        multiline
        numberOfLines={numberOfLines}
        right={onDictate && <IconButton icon={{ name: 'microphone' }} label={dictate} tinted onPress={onDictate} />}
      />
      <AppText kind="small" color="green" style={styles.counter}>
        {`(${count ?? field.value.length}/${countedTo})`}
      </AppText>
    </View>
  );
}

const styles = StyleSheet.create({ counter: { alignSelf: 'flex-end', marginTop: space.pair } });
