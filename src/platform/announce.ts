import { useEffect } from 'react';
import { AccessibilityInfo, Platform } from 'react-native';

/** Lets a phone's screen reader say a text. On iOS it doesn't interrupt what is being read. */
export const announce = (text: string): void => AccessibilityInfo.announceForAccessibilityWithOptions(text, { queue: true });

/** Announces a text to the iOS screen reader. Android and browsers announce `aria-live` regions by themselves. */
export function useAnnounced(text: string): void {
  useEffect(() => {
    if (Platform.OS === 'ios' && text !== '') announce(text);
  }, [text]);
}
