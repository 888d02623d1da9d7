import { useEffect, type RefObject } from 'react';
import { Platform, type View } from 'react-native';

import { useFocusTrap } from '@/platform/focusTrap';

import { observable } from '../store/observable';

const covers = observable(0);

/** Whether an overlay is open, in which case the iOS swipe-back must be disabled. */
export const useIsCovered = (): boolean => covers.useValue() > 0;

/** For overlays: traps focus and disables swipe-back while mounted. */
export function useCover(all: RefObject<View | null>): void {
  useFocusTrap(all);
  useEffect(() => {
    if (Platform.OS !== 'ios') return undefined;
    covers.set(covers.get() + 1);
    return () => covers.set(covers.get() - 1);
  }, []);
}
