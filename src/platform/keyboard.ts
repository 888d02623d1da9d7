import { useRef, useSyncExternalStore, type RefObject } from 'react';
import { Keyboard, Platform, TextInput, type ScrollView, type ScrollViewProps, type View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

function subscribe(onChange: () => void) {
  const listeners = [Keyboard.addListener('keyboardDidShow', onChange), Keyboard.addListener('keyboardDidHide', onChange)];
  return () => listeners.forEach((listener) => listener.remove());
}

const readHeight = () => Keyboard.metrics()?.height ?? 0;

/** How much of the safe area the keyboard covers, also for a view that mounts while it is open. */
export function useKeyboardOverlap(): number {
  const height = useSyncExternalStore(subscribe, readHeight);
  const { bottom } = useSafeAreaInsets();
  // Only iOS counts the bottom inset in the keyboard's height.
  return Platform.OS === 'ios' ? Math.max(0, height - bottom) : height;
}

/** Leaves room for the counter and the notice below a field. */
const roomBelowField = 72;

/**
 * Props for a scroll view that shrinks above the keyboard: it then scrolls to its focused field. Android does that by itself.
 * `automaticallyAdjustKeyboardInsets` is not used because its inset would add to the room that `AboveKeyboard` makes.
 * Also returns a function that scrolls a field to the middle of the view.
 */
export function useFieldScroll(): [ScrollViewProps | undefined, scrollToField: (field: View) => void] {
  const scrollView = useRef<ScrollView>(null);
  const content = useRef<View>(null);
  const offset = useRef(0);
  const visibleHeight = useRef(0);
  const scrollToField = (field: View) => {
    if (!content.current) return;
    field.measureLayout(content.current, (_left, top, _width, height) => {
      scrollView.current?.scrollTo({ y: top + (height - visibleHeight.current) / 2 });
    });
  };
  const props: ScrollViewProps = {
    scrollViewRef: scrollView as RefObject<ScrollView>,
    innerViewRef: content as RefObject<View>,
    onScroll: ({ nativeEvent }) => void (offset.current = nativeEvent.contentOffset.y),
    onLayout: ({ nativeEvent: { layout } }) => {
      visibleHeight.current = layout.height;
      if (Platform.OS !== 'ios' || !content.current) return;
      // Doesn't call back for a field of another scroll view.
      TextInput.State.currentlyFocusedInput()?.measureLayout(content.current, (_left, top, _width, height) => {
        const y = Math.min(top, top + height + roomBelowField - layout.height);
        if (y > offset.current) scrollView.current?.scrollTo({ y });
      });
    },
  };
  return [props, scrollToField];
}
