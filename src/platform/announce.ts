import { useEffect } from 'react';
import { AccessibilityInfo, Platform } from 'react-native';

/** Announces a text to the iOS screen reader. Android and browsers announce `aria-live` regions by themselves. */
export function useAnnounced(text: string): void {
  useEffect(() => {
    if (Platform.OS === 'ios' && text !== '') AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true });
  }, [text]);
}
