/*
 * Lists the screens that are available at startup, each with a function that requires its module
 * only when called. `routeTable` begins with these entries, and on the web `useRouteTable` relies
 * on them until the rest has loaded.
 */
import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import type { ComponentType } from 'react';

import type { RouteName } from './routes';

/**
 * `Name` keeps the literal route names in the type, from which `everyRoute` can tell which are
 * absent.
 */
export type RouteEntry<Name extends RouteName = RouteName> = {
  name: Name;
  getComponent(): ComponentType;
  options?: NativeStackNavigationOptions;
};

/**
 * Overrides the navigator's default, so that a swipe can't leave these screens.
 */
const noBackGesture = { gestureEnabled: false };

/** The startup screens. On the web they are in the first bundle. */
export const firstRoutes: readonly RouteEntry<'Splash' | 'Keypage' | 'login' | 'home' | 'WebviewPage'>[] = [
  {
    name: 'Splash',
    getComponent: () => (require('@/session/Splash') as typeof import('@/session/Splash')).Splash,
    options: noBackGesture,
  },
  {
    name: 'Keypage',
    getComponent: () => (require('@/session/Keypage') as typeof import('@/session/Keypage')).Keypage,
    options: noBackGesture,
  },
  {
    name: 'login',
    getComponent: () => (require('@/session/Loginpage') as typeof import('@/session/Loginpage')).Loginpage,
    options: noBackGesture,
  },
  {
    name: 'home',
    getComponent: () => (require('@/session/Home') as typeof import('@/session/Home')).Home,
    options: noBackGesture,
  },
  {
    name: 'WebviewPage',
    getComponent: () => (require('@/session/MyWebview') as typeof import('@/session/MyWebview')).MyWebview,
  },
];
