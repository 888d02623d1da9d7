import { createNavigationContainerRef, useRoute } from '@react-navigation/native';

import { observable } from '../store/observable';
import type { RouteName, Routes } from './routes';

export const navigation = createNavigationContainerRef<Routes>();

type Parameters_<Name extends RouteName> = undefined extends Routes[Name] ? [params?: Routes[Name]] : [params: Routes[Name]];

/** The latest navigation to a screen whose code is still loading. */
const loadingRoute = observable<{ name: RouteName; open(): void } | undefined>(undefined);
export const useLoadingRoute = loadingRoute.useValue;

/**
 * Opens a route. When it is in the stack already, returns to it with the new parameters and closes what lies above.
 */
export function openRoute<Name extends RouteName>(name: Name, ...[params]: Parameters_<Name>): void {
  if (!navigation.isReady()) return;
  const open = () => navigation.dispatch({ type: 'NAVIGATE', payload: { name, params, pop: true } });
  if (navigation.getRootState()?.routeNames.includes(name)) open();
  else loadingRoute.set({ name, open });
}

/** Closes the top screen; on the bottom one it does nothing. */
export function goBack(): void {
  if (navigation.isReady() && navigation.canGoBack()) navigation.goBack();
}

/** Whether a route is on top. Use it so that a late response doesn't navigate away from another screen. */
export const isCurrentRoute = (name: RouteName): boolean => navigation.isReady() && navigation.getCurrentRoute()?.name === name;

/** The screen's current route parameters. */
export function useParams<Name extends RouteName>(_route: Name): Routes[Name] {
  return useRoute().params as Routes[Name];
}
