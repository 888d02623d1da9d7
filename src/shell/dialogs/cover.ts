import { useEffect, type RefObject } from 'react';
import { Platform, type View } from 'react-native';

import { useFocusTrap } from '@/platform/focusTrap';

import { observable } from '../store/observable';

const covers = observable(0);

/** Whether something lies over the screen that a swipe back, as iOS has it, would take away with the screen. */
export const useIsCovered = (): boolean => covers.useValue() > 0;

/** For what lies over a screen: keeps the user in it for as long as it is on view. */
export function useCover(all: RefObject<View | null>): void {
  useFocusTrap(all);
  useEffect(() => {
    if (Platform.OS !== 'ios') return undefined;
    covers.set(covers.get() + 1);
    return () => covers.set(covers.get() - 1);
  }, []);
}
