/*
 * Draws the header of the home screen with the greeting, a log-out button and the way to the
 * profile. Logging out goes through `run`, so a spinner takes the button's place and a second
 * press is not possible meanwhile. The exported `overlap` links this header to CountsCard: the one
 * pads its bottom by it, the other moves up by it.
 */
import { ActivityIndicator, Pressable, StyleSheet, View } from 'react-native';

import { useBusy } from '@/shell/hooks/useBusy';
import { openRoute } from '@/shell/navigation';
import { ColorPalette } from '@/shell/theme/ColorPalette';
import { ink, margin, space } from '@/shell/theme/look';
import { moderatescale } from '@/shell/theme/scaling';
import { AppText } from '@/shell/widgets/AppText';
import { IconButton } from '@/shell/widgets/IconButton';
import { Picture } from '@/shell/widgets/Picture';

import { logoutFunc } from './logout';

/** The blue header with the user's name. The counts card overlaps its bottom. */
export function Greeting({ name, onLoggedOut }: { name: string; onLoggedOut(): Promise<void> }) {
  const [busy, run] = useBusy();

  const logOut = async () => {
    // onLoggedOut is called only if logoutFunc resolves to a truthy value; otherwise the user
    // stays where they are. Awaiting it keeps the spinner until that work is finished too.
    if (await logoutFunc()) await onLoggedOut();
  };

  return (
    <View style={styles.band}>
      <View style={styles.name}>
        <AppText kind="input" color="white">
          {'   Hello,'}
        </AppText>
        <AppText kind="title" color="white" role="heading">
          {`   ${name.toUpperCase()}`}
        </AppText>
      </View>
      {busy ? (
        <ActivityIndicator color={ink.white} accessibilityLabel="Log out: please wait" style={styles.busy} />
      ) : (
        <IconButton icon={{ name: 'logout' }} label="Log out" onBlue onPress={() => run(logOut)} />
      )}
      <Pressable
        role="button"
        accessibilityLabel="Profile"
        onPress={() => openRoute('Profilepage')}
        style={({ pressed }) => [styles.avatar, pressed && styles.pressed]}
      >
        <Picture name="avatar" size={40} />
      </Pressable>
    </View>
  );
}

/** How far the counts card overlaps the header. */
export const overlap = moderatescale(34);
/**
 * The spinner gets the same square as the avatar. Half the side as radius makes the avatar round:
 * 22 for a side of 44.
 */
const side = moderatescale(44);
/**
 * paddingBottom contains `overlap`, so the card covers blank header and not the name. Changing
 * only one of the two uses would hide text or leave a gap.
 */
const styles = StyleSheet.create({
  band: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.part,
    paddingTop: space.card,
    paddingBottom: overlap + space.part,
    paddingHorizontal: margin,
    backgroundColor: ColorPalette.headercolor,
  },
  // Aligned with the text in the cards below.
  name: { flex: 1, paddingLeft: space.card },
  busy: { width: side, height: side },
  avatar: {
    width: side,
    height: side,
    borderRadius: side / 2,
    borderWidth: 2,
    borderColor: ink.white,
    overflow: 'hidden',
    alignItems: 'center',
    justifyContent: 'center',
  },
  pressed: { opacity: 0.85 },
});
