/*
 * Shows three full-width pages side by side, with a row of dots that marks the one in view. The
 * scroll position is the only source of the current page: scrolling sets it, and the dots follow.
 * The button on each page opens 'home' and requests no permission itself.
 */
import { useState } from 'react';
import { ScrollView, StyleSheet, useWindowDimensions, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { useBackKey } from '@/shell/dialogs';
import { goBack, openRoute } from '@/shell/navigation';
import { ink, space, surface } from '@/shell/theme/look';
import { moderatescale, responsiveHeight } from '@/shell/theme/scaling';
import { AppText } from '@/shell/widgets/AppText';
import { Button } from '@/shell/widgets/Button';
import { Picture, type PictureName } from '@/shell/widgets/Picture';
import { StatusBand } from '@/shell/widgets/StatusBand';

type Page = { title: string; text: string; picture: PictureName; button: string };

/**
 * The titles double as React keys for both the slides and the dots, so they must stay unique. A
 * page added here gets its slide and its dot without further changes.
 */
const pages: readonly Page[] = [
  {
    title: 'Location',
    text: 'Kelvo FM Tavro uses your current location \n\n This permission alows you to find traks routs nearby you \n Update your visite and tasks routes \n\n Location is always in use by Tavro \n',
    picture: 'locate',
    button: ' Allow permission ',
  },
  {
    title: 'Camera',
    text: 'This permission is to send photo of the service \n performed by you \n',
    picture: 'scan',
    button: '  Allow permission  ',
  },
  {
    title: 'Storage',
    text: 'This permission is to record the photos and signature in the app \n',
    picture: 'attachments',
    button: '  Allow permission  ',
  },
];

/** Slides that explain the app's permissions. */
export function Slider() {
  const { bottom } = useSafeAreaInsets();
  // Each slide is given the window's width, which matches the step that paging scrolls by. The
  // same width turns the scroll offset into a page number, so the two uses must stay equal.
  const { width } = useWindowDimensions();
  // Rounding moves the mark when a slide is half way across. At a width of 400, an offset of 190
  // gives 0.475 and stays on page 0, while 210 gives 0.525 and selects page 1.
  const [page, setPage] = useState(0);
  useBackKey(goBack);

  return (
    <View style={styles.page}>
      <StatusBand />
      <ScrollView
        horizontal
        pagingEnabled
        contentContainerStyle={styles.slides}
        showsHorizontalScrollIndicator={false}
        onScroll={({ nativeEvent }) => setPage(Math.round(nativeEvent.contentOffset.x / width))}
      >
        {pages.map(({ title, text, picture, button }) => (
          <View key={title} style={[styles.slide, { width }]}>
            <Picture name={picture} width="100%" height={Math.round(responsiveHeight(30))} />
            <AppText kind="title" role="heading">
              {title}
            </AppText>
            <AppText kind="input" style={styles.text}>
              {text}
            </AppText>
            <Button title={button} onPress={() => openRoute('home')} />
            <AppText color="quiet">App requested this permission</AppText>
          </View>
        ))}
      </ScrollView>
      <View style={[styles.dots, { marginBottom: bottom }]}>
        {pages.map(({ title }, index) => (
          <View key={title} style={[styles.dot, index === page && styles.onView]} />
        ))}
      </View>
    </View>
  );
}

/**
 * The dot's radius is half its side, which makes it a circle. onView is applied after dot, so its
 * blue replaces the red.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: surface.card },
  slides: { alignItems: 'center' },
  slide: { alignItems: 'center', justifyContent: 'center', gap: space.card, padding: space.sheet },
  text: { textAlign: 'center' },
  dots: { flexDirection: 'row', justifyContent: 'center', gap: space.part, padding: space.dialog },
  dot: { width: moderatescale(10), height: moderatescale(10), borderRadius: moderatescale(5), backgroundColor: ink.red },
  onView: { backgroundColor: ink.blue },
});
