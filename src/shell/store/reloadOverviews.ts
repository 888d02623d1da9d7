import { cdispatch, getState } from '.';
import { NewReloadToken } from './reloadToken';

/**
 * Writes `CCMComplaintReload`, which home, the dashboard, the inspection counts and the audit and incident lists watch.
 * "uploaded" follows a save and always reloads them. The empty text precedes one, and reloads them only if the field held
 * something else.
 */
export function reloadOverviews(value: string): void {
  // Watchers only react to a change. They run once for both writes.
  if (getState().CCMComplaintReload === value) cdispatch({ type: 'CCMComplaintReload', payload: '' });
  cdispatch({ type: 'CCMComplaintReload', payload: value });
}

/** Writes `WorkOrderReloaded`, which the work-order lists and the dashboard watch. */
export const reloadWorkOrders = (): void => cdispatch({ type: 'WorkOrderReloaded', payload: NewReloadToken() });
