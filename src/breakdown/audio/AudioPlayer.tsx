/*
 * Draws a play or pause button, a progress bar and a clock for one audio URL. `usePlayback`
 * supplies the state and the controls, and this component turns them into a bar width and text. A
 * playback error replaces the whole row, so no button is left to press.
 */
import { StyleSheet, View } from 'react-native';

import { ink, line, radius, space } from '@/shell/theme/look';
import { moderatescale } from '@/shell/theme/scaling';
import { AppText } from '@/shell/widgets/AppText';
import { IconButton } from '@/shell/widgets/IconButton';

import { formatClock } from './recorderStates';
import { usePlayback } from './usePlayback';

/** Plays an audio note from a URL. It starts paused. */
export function AudioPlayer({ uri }: { uri: string }) {
  const { playing, ended, position, duration, failed, play, pause } = usePlayback(uri);
  // A browser recording has no duration until it has been played through.
  const isKnown = Number.isFinite(duration) && duration > 0;
  // An ended file fills the bar even if its length is unknown. Otherwise 5 s of 20 s gives 0.25, a
  // width of 25%, and `Math.min` stops a position beyond the reported duration at 100%.
  const progress = ended ? 1 : isKnown ? Math.min(1, position / duration) : 0;

  return (
    <View style={styles.panel}>
      {failed ? (
        <AppText kind="label" color="white" role="alert">
          The audio can’t be played. Check your connection and open it again.
        </AppText>
      ) : (
        <>
          <IconButton
            icon={{ name: playing ? 'pause' : 'play' }}
            label={playing ? 'Pause' : 'Play'}
            size={32}
            onBlue
            onPress={playing ? pause : () => void play()}
          />
          <View style={styles.track}>
            <View style={[styles.played, { width: `${progress * 100}%` }]} />
          </View>
          <AppText kind="label" color="white" style={styles.time}>
            {`${formatClock(position)} / ${isKnown ? formatClock(duration) : '--:--'}`}
          </AppText>
        </>
      )}
    </View>
  );
}

/**
 * The clock doesn't shrink and its digits have equal width, so the bar beside it keeps its length
 * while the seconds change.
 */
const styles = StyleSheet.create({
  panel: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.card,
    padding: space.card,
    borderRadius: radius.card,
    backgroundColor: ink.text,
  },
  track: { flex: 1, height: moderatescale(4), borderRadius: radius.pill, overflow: 'hidden', backgroundColor: line.edge },
  played: { height: '100%', backgroundColor: ink.white },
  time: { flexShrink: 0, fontVariant: ['tabular-nums'] },
});
