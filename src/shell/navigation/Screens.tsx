/*
 * Builds the navigation container and its native stack from a table of routes, and wraps each
 * screen in `StackScreen` and, inside that, `ScreenGuard`. The container fills the shared
 * `navigation` ref, through which `openRoute` and `goBack` work from outside the components.
 */
import { DefaultTheme, NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';

import { useScreenFocus } from '@/platform/focusTrap';

import { useCanSwipeBack } from '../dialogs/backKey';
import { surface } from '../theme/look';
import type { RouteEntry } from './firstRoutes';
import { navigation } from './index';
import type { RouteName, Routes } from './routes';
import { ScreenGuard } from './ScreenGuard';
import { keepsLayout, StackScreen } from './StackScreen';
import { useRouteTable } from './useRouteTable';

const Stack = createNativeStackNavigator<Routes>();

const theme = { ...DefaultTheme, colors: { ...DefaultTheme.colors, background: surface.canvas } };

type Opened = { name: RouteName; params?: object };
/**
 * `start` lists the stack from bottom to top, so its last entry is the screen shown first.
 */
export type ScreensProps = { routes?: readonly RouteEntry[]; start?: readonly Opened[] };

/** The app's single stack. Covered screens stay mounted and subscribed to the store. */
export function Screens({ routes, start = [{ name: 'Splash' }] }: ScreensProps) {
  // Called even when `routes` is given, since a hook must not be conditional; `routes` then takes
  // precedence below.
  const table = useRouteTable();
  // A default for all screens: an entry's own `options` override it, as does `setOptions` from
  // within a screen.
  const canSwipeBack = useCanSwipeBack();
  return (
    <NavigationContainer ref={navigation} initialState={{ routes: [...start] }} theme={theme} documentTitle={{ enabled: false }}>
      <Stack.Navigator
        // Since iOS 26 a swipe back could otherwise start anywhere, also on a signature pad.
        screenOptions={{
          ...keepsLayout,
          headerShown: false,
          contentStyle: { backgroundColor: surface.canvas },
          gestureEnabled: canSwipeBack,
          fullScreenGestureEnabled: false,
        }}
        layout={({ children, state }) => (
          <>
            {children}
            <ScreenFocus depth={state.index} />
          </>
        )}
        screenLayout={({ children }) => (
          <StackScreen>
            <ScreenGuard>{children}</ScreenGuard>
          </StackScreen>
        )}
      >
        {(routes ?? table).map(({ name, getComponent, options }) => (
          <Stack.Screen key={name} name={name} getComponent={getComponent} options={options} />
        ))}
      </Stack.Navigator>
    </NavigationContainer>
  );
}

/**
 * A component of its own, because `layout` is a callback that receives the state and the hook
 * needs a component. The depth is 0 on the bottom screen.
 */
function ScreenFocus({ depth }: { depth: number }) {
  useScreenFocus(depth);
  return null;
}
