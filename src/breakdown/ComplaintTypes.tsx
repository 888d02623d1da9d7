/*
 * Draws the two complaint types as a pair of radio buttons driven by one flag, so exactly one is
 * highlighted. It holds no state: a tap calls the caller's handler, and the highlight moves when
 * the caller passes a new flag.
 */
import { Pressable, StyleSheet } from 'react-native';

import { ink, line, radius, space, surface, tint } from '@/shell/theme/look';
import { moderatescale } from '@/shell/theme/scaling';
import { AppText } from '@/shell/widgets/AppText';
import { ButtonRow } from '@/shell/widgets/ButtonRow';

/**
 * The handlers are optional one by one, so a caller can lock one button and leave the other open.
 */
type Props = { isAssetRelated: boolean; onAssetRelated?(): void; onGeneral?(): void };

/** The two complaint types with the current one highlighted. Without handlers they take no taps. */
export const ComplaintTypes = ({ isAssetRelated, onAssetRelated, onGeneral }: Props) => (
  <ButtonRow>
    <TypeButton title="Asset Related" isChosen={isAssetRelated} onPress={onAssetRelated} />
    <TypeButton title="General Complaint" isChosen={!isAssetRelated} onPress={onGeneral} />
  </ButtonRow>
);

function TypeButton({ title, isChosen, onPress }: { title: string; isChosen: boolean; onPress?(): void }) {
  // Later styles win. A chosen button without a handler gets the pale locked border first and then
  // the blue chosen one, so it still looks chosen. The pressed tint applies to the button that is
  // not chosen.
  return (
    <Pressable
      role="radio"
      aria-checked={isChosen}
      disabled={!onPress}
      onPress={onPress}
      style={({ pressed }) => [styles.button, !onPress && styles.locked, isChosen ? styles.chosen : pressed && styles.pressed]}
    >
      <AppText kind="tile" color={isChosen ? 'white' : onPress ? 'blue' : 'quiet'} numberOfLines={1}>
        {title}
      </AppText>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  button: {
    height: moderatescale(44),
    paddingHorizontal: space.part,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.card,
    borderWidth: 1,
    borderColor: ink.blue,
    backgroundColor: surface.card,
  },
  locked: { borderColor: line.hair },
  chosen: { borderColor: ink.blue, backgroundColor: ink.blue },
  pressed: { backgroundColor: tint.blue },
});
