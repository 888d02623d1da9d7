/*
 * Shows who reported a breakdown beside a button that calls them. One check on the number decides
 * the button's label, colour and visible text, and dial applies it again on press, so the button
 * stays pressable without a number and answers with a message.
 */
import { Linking, Platform, Pressable, StyleSheet, View } from 'react-native';

import { leaveWithoutAsking } from '@/platform/leavePage';
import { showToast } from '@/shell/dialogs';
import { ink, radius, space, tint } from '@/shell/theme/look';
import { moderatescale } from '@/shell/theme/scaling';
import { AppText } from '@/shell/widgets/AppText';
import { Icon } from '@/shell/widgets/Icon';

import type { Detail } from './sheetModel';

/** A blank string converts to 0 too. */
const isNumber = (number: string) => Number(number) !== 0;

/** Opens the dialler with the number exactly as given. */
function dial(number: string) {
  // An empty string and "000" both convert to 0 and are refused. A number with spaces, such as
  // "050 123", converts to NaN, which is not 0, and is dialled.
  if (!isNumber(number)) return showToast('Invalid Mobile number');
  // On iOS, telprompt asks the user before the call is placed.
  const scheme = Platform.OS === 'ios' ? 'telprompt:' : 'tel:';
  // If no dialler can be opened, the number itself is shown so that it can be dialled by hand.
  leaveWithoutAsking(() => void Linking.openURL(scheme + number).catch(() => showToast(number)));
}

/** The person who reported the breakdown, with a call button. */
export function Complainer({ complainer: { label, value }, number }: { complainer: Detail; number: string }) {
  // Label and value are joined without a separator, so the label has to bring its own spacing.
  return (
    <View style={styles.row}>
      <Icon name="account-outline" size={20} />
      <AppText style={styles.name}>{label + value}</AppText>
      <Pressable
        role="button"
        accessibilityLabel={isNumber(number) ? `Call ${number}` : 'Call'}
        onPress={() => dial(number)}
        style={({ pressed }) => [styles.call, pressed && styles.pressed]}
      >
        <Icon name="phone" size={20} color={isNumber(number) ? ink.blue : ink.quiet} />
        {isNumber(number) && (
          <AppText kind="strong" color="blue">
            {number}
          </AppText>
        )}
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.card },
  name: { flex: 1 },
  call: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.part,
    minHeight: moderatescale(44),
    paddingHorizontal: space.sheet,
    borderRadius: radius.pill,
    backgroundColor: tint.blue,
  },
  pressed: { opacity: 0.85 },
});
