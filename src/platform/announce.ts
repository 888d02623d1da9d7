import { useEffect } from 'react';
import { AccessibilityInfo, Platform } from 'react-native';

/** Has a text read aloud when it appears. Android and browsers do so by themselves for what is marked `aria-live`. */
export function useAnnounced(text: string): void {
  useEffect(() => {
    if (Platform.OS === 'ios' && text !== '') AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true });
  }, [text]);
}
