import { useEffect, useEffectEvent, type RefObject } from 'react';
import { AccessibilityInfo, Platform, TextInput, type Text, type View } from 'react-native';

import { announce } from './announce';

/** By then a sheet has slid in, and the page behind it is hidden from the screen reader. */
const openingTime = 300;

/**
 * Tells a phone's screen reader that a dialog has opened: Android announces its label, iOS moves to its title and reads that.
 * Nothing needs to be trapped, because the page behind is hidden, and the screen reader finds its own way back.
 */
export function useFocusTrap(dialog: RefObject<View | null>, title: RefObject<Text | null>, label = ''): void {
  const open = useEffectEvent(() => {
    // A text field that has opened the keyboard already has the screen reader's attention.
    const target = Platform.OS === 'ios' && !TextInput.State.currentlyFocusedInput() && (title.current ?? dialog.current);
    if (target) AccessibilityInfo.sendAccessibilityEvent(target, 'focus');
    const isTitleRead = target && target === title.current;
    if (!isTitleRead && label !== '') announce(label);
  });
  useEffect(() => {
    const timer = setTimeout(() => open(), openingTime);
    return () => clearTimeout(timer);
  }, []);
}

/** No-op: phones move the focus between screens by themselves. */
export const useScreenFocus = (_depth: number): void => {};
