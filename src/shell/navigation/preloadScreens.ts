import { log } from '@/platform/log';

// Safari has no idle callbacks.
const untilIdle = () => new Promise<unknown>((resolve) => (globalThis.requestIdleCallback ?? setTimeout)(resolve));

/** Evaluates the code of all screens, in small pieces so that a tap needn't wait. A list would otherwise open slowly the first time. */
export async function preloadScreens(): Promise<void> {
  try {
    const { largeWidgets, routeTable } = await import('./routeTable');
    for (const evaluate of [...largeWidgets, ...routeTable.map(({ getComponent }) => getComponent)]) {
      await untilIdle();
      evaluate();
    }
  } catch (failure) {
    log('No screens preloaded', failure);
  }
}
