import { observable } from '../store/observable';
import { EmptyState } from '../widgets/EmptyState';
import { Screen } from '../widgets/Screen';

/** Whether the last attempt to load the code of the screens has failed. */
export const hasFailed = observable(false);

/** Stands in for a screen until its code has loaded. */
export const LoadingScreen = () => (
  <Screen title="Loading" scrolls={false}>
    <EmptyState loading={!hasFailed.useValue()} failure="There is no connection. This page opens as soon as it has loaded." />
  </Screen>
);
