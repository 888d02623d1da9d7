/*
 * Wraps an `expo-audio` player for one file and adds an `ended` flag that holds until the next
 * play.
 */
import { setAudioModeAsync, useAudioPlayer, useAudioPlayerStatus } from 'expo-audio';
import { useEffect, useState } from 'react';

/** Plays one audio file. Times are in seconds. */
export function usePlayback(uri: string | null) {
  const player = useAudioPlayer(uri, { updateInterval: 250 });
  const { playing, currentTime, duration, error } = useAudioPlayerStatus(player);
  // Keeps the player that finished instead of a boolean, so a player made for another file counts
  // as not ended without a reset.
  const [endedPlayer, setEndedPlayer] = useState<typeof player>();
  const ended = endedPlayer === player;

  useEffect(() => {
    const listener = player.addListener('playbackStatusUpdate', ({ didJustFinish }) => didJustFinish && setEndedPlayer(player));
    return () => listener.remove();
  }, [player]);

  const play = async () => {
    await setAudioModeAsync({ playsInSilentMode: true });
    // On phones `play` does not restart a file that has ended.
    if (ended) await player.seekTo(0);
    setEndedPlayer(undefined);
    player.play();
  };

  // An ended file is reported as not playing, whatever the status says.
  return { playing: playing && !ended, ended, position: currentTime, duration, failed: Boolean(error), play, pause: () => player.pause() };
}
