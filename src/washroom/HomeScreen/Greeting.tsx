/*
 * Draws the blue strip at the top of the home screen, with the user's name from the store, a home
 * button and a bell. The number of notices and the bell's action come from the parent, while the
 * home button navigates by itself. The number is drawn over the bell and also spoken in the bell's
 * label, so the two must stay in step.
 */
import { StyleSheet, View } from 'react-native';

import { openRoute } from '@/shell/navigation';
import { useFields } from '@/shell/store';
import { ink, margin, radius, space } from '@/shell/theme/look';
import { moderatescale } from '@/shell/theme/scaling';
import { AppText } from '@/shell/widgets/AppText';
import { IconButton } from '@/shell/widgets/IconButton';
import { Picture } from '@/shell/widgets/Picture';
import { StatusBand } from '@/shell/widgets/StatusBand';

export function Greeting({ notices, onBell }: { notices: number; onBell(): void }) {
  // The badge lies over the bell, so `pointerEvents="none"` lets a tap on the number reach the
  // button. It is hidden from screen readers because the label already says the number. It is
  // drawn for 0 as well.
  const { UserName } = useFields('UserName');
  return (
    <>
      <StatusBand />
      <View style={styles.strip}>
        <Picture name="avatar" size={44} />
        <View style={styles.texts}>
          <AppText color="white">Hello</AppText>
          <AppText kind="title" color="white" numberOfLines={2}>
            {UserName}
          </AppText>
        </View>
        <IconButton icon={{ name: 'home' }} label="Home" onBlue onPress={() => openRoute('home')} />
        <View>
          <IconButton icon={{ name: 'bell' }} label={`Notifications: ${notices}`} onBlue onPress={onBell} />
          <View aria-hidden pointerEvents="none" style={styles.badge}>
            <AppText kind="small" color="white">
              {notices}
            </AppText>
          </View>
        </View>
      </View>
    </>
  );
}

/**
 * Used for both width and height, so the badge stays round at any scale.
 */
const badge = moderatescale(18);
const styles = StyleSheet.create({
  strip: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: margin, paddingVertical: space.card, backgroundColor: ink.blue },
  texts: { flex: 1, marginLeft: space.cards },
  badge: {
    position: 'absolute',
    top: 0,
    right: space.pair,
    width: badge,
    height: badge,
    borderRadius: radius.pill,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: ink.red,
  },
});
