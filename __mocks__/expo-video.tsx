import { useState } from 'react';
import { View } from 'react-native';

export const useVideoPlayer = (uri: string) =>
  useState(() => ({ uri, status: 'readyToPlay', play: () => {}, addListener: () => ({ remove: () => {} }) }))[0];

/** Tests find a player by the label "Video at <URL>". */
export const VideoView = ({ player }: { player: { uri: string } }) => <View accessibilityLabel={`Video at ${player.uri}`} />;
