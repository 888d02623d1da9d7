import { useEvent } from 'expo';
import { useVideoPlayer, VideoView } from 'expo-video';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';

import { ink, radius, space } from '@/shell/theme/look';
import { verticalscale } from '@/shell/theme/scaling';
import { AppText } from '@/shell/widgets/AppText';

/** Plays a video from a URL, with the platform's own controls. */
export function VideoPlayer({ uri, autoPlay = true }: { uri: string; autoPlay?: boolean }) {
  const player = useVideoPlayer(uri);
  const { status } = useEvent(player, 'statusChange', { status: player.status });
  // Not in the hook's setup function: in a browser the player has no view at that point.
  useEffect(() => {
    if (autoPlay) player.play();
  }, [player, autoPlay]);

  return (
    <View style={styles.frame}>
      {/* Android's default surface type draws wrongly where views overlap. */}
      <VideoView player={player} style={styles.video} contentFit="contain" surfaceType="textureView" nativeControls />
      {(status === 'loading' || status === 'error') && (
        <View pointerEvents="none" style={styles.notice}>
          <AppText kind="label" color="white" style={styles.text}>
            {status === 'error' ? 'The video can’t be played. Check your connection and open it again.' : 'Please wait video is loading'}
          </AppText>
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: { height: verticalscale(300), borderRadius: radius.card, overflow: 'hidden', backgroundColor: ink.text },
  video: { width: '100%', height: '100%' },
  notice: { position: 'absolute', top: 0, left: 0, right: 0, padding: space.sheet },
  text: { textAlign: 'center' },
});
