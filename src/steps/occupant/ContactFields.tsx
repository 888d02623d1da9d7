import { StyleSheet, View, type TextInputProps } from 'react-native';

import { space } from '@/shell/theme/look';
import { AppText } from '@/shell/widgets/AppText';
import type { Cleaning } from '@/shell/widgets/cleaningNotice';
import { Mytextinput } from '@/shell/widgets/Mytextinput';

export type Contact = { name: string; email: string; mobile: string };
type Part = keyof Contact;

type Props = {
  value: Contact;
  onChange(part: Part, text: string): void;
  /** Shown in each field whose value is empty. */
  fallback?: Contact;
  titles?: Partial<Contact>;
  placeholders?: Partial<Contact>;
  /** One limit for all three fields, without counters. Default: 50, 50 and 15, each with its counter. */
  max?: number;
  /** The cleaning that the name gets before it is sent. */
  nameCleaning?: Cleaning;
};

const fields: readonly { part: Part; title: string; limit: number; keyboard: TextInputProps }[] = [
  { part: 'name', title: 'Enter Occupant Name', limit: 50, keyboard: { autoCapitalize: 'words' } },
  { part: 'email', title: 'Enter Occupant Email', limit: 50, keyboard: { inputMode: 'email', autoCapitalize: 'none' } },
  { part: 'mobile', title: 'Enter Occupant Mobile No.', limit: 15, keyboard: { inputMode: 'numeric' } },
];

/** The occupant's name, e-mail and mobile number. The caller validates them; each field is named after its part. */
export const ContactFields = ({ value, onChange, fallback, titles, placeholders, max, nameCleaning }: Props) => (
  <View style={max === undefined ? styles.counted : styles.plain}>
    {fields.map(({ part, title, limit, keyboard }) => (
      <View key={part}>
        <Mytextinput
          {...keyboard}
          name={part}
          title={titles?.[part] ?? title}
          value={value[part] || (fallback?.[part] ?? '')}
          placeholder={placeholders?.[part]}
          maxLength={max ?? limit}
          cleaning={part === 'name' ? nameCleaning : undefined}
          autoCorrect={false}
          onChangeText={(text) => onChange(part, text)}
        />
        {max === undefined && (
          <AppText kind="small" color="green" style={styles.counter}>
            {`(${value[part].length}/${limit})`}
          </AppText>
        )}
      </View>
    ))}
  </View>
);

const styles = StyleSheet.create({
  counted: { gap: space.pair },
  plain: { gap: space.card },
  counter: { alignSelf: 'flex-end', marginTop: space.pair },
});
