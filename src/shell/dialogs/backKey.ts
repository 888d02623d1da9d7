import { NavigationContext } from '@react-navigation/native';
import { use, useEffect, useEffectEvent, useState } from 'react';
import { Platform } from 'react-native';

import { goBack } from '../navigation';
import { observable } from '../store/observable';
import { isDialogOpen } from './queue';

type Handler = () => boolean | void;

const handlers = new Map<number, { handle: Handler; allowsSwipe: boolean; isOnTop(): boolean }>();
let lastPriority = 0;
const nextPriority = () => (lastPriority += 1);
/** The handlers on the top screen, most recent first. A slow answer can open a sheet on a screen that is covered by now. */
const newestFirst = () =>
  [...handlers]
    .sort(([one], [other]) => other - one)
    .map(([, handler]) => handler)
    .filter(({ isOnTop }) => isOnTop());

const topLayer = observable(0);
const canSwipeBack = observable(true);
function updateTopLayer() {
  topLayer.set(Math.max(0, ...handlers.keys()));
  if (Platform.OS === 'ios') canSwipeBack.set(newestFirst()[0]?.allowsSwipe ?? true);
}

/** Whether the top screen may be closed by the iOS swipe, which calls no handler. */
export const useCanSwipeBack = (): boolean => canSwipeBack.useValue();

/** Changes whenever a page, sheet or dialog opens or closes. */
export const useTopLayer = (): number => topLayer.useValue();

/** Calls the handlers, most recent first, and returns whether one handled the key. An open confirmation blocks the key. */
export function pressBackKey(): boolean {
  if (isDialogOpen()) return true;
  return newestFirst().some(({ handle }) => handle() !== false);
}

/**
 * Handles the back key while mounted. Priority is fixed at mount; the latest `handler` is called. Return false to pass the key on.
 * While it is the most recent handler, it turns the iOS swipe-back off, unless it is plain `goBack`.
 */
export function useBackKey(handler: Handler, allowsSwipe = handler === goBack): void {
  const [priority] = useState(nextPriority);
  const latest = useEffectEvent(handler);
  const screen = use(NavigationContext);
  useEffect(() => {
    handlers.set(priority, { handle: () => latest(), allowsSwipe, isOnTop: () => screen?.isFocused() ?? true });
    updateTopLayer();
    return () => {
      handlers.delete(priority);
      updateTopLayer();
    };
  }, [priority, allowsSwipe, screen]);
}
