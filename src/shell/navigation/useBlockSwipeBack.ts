import { useNavigation } from '@react-navigation/native';
import { useLayoutEffect } from 'react';

import { useIsCovered } from '../dialogs/cover';

/** Turns off the iOS swipe-back gesture of the calling screen, which would bypass its own back handler. */
export function useBlockSwipeBack(blocked = true): void {
  const navigation = useNavigation();
  const covered = useIsCovered();
  useLayoutEffect(() => navigation.setOptions({ gestureEnabled: !blocked && !covered }), [navigation, blocked, covered]);
}
