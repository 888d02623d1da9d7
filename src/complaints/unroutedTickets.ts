import { countAsUnsentWork } from '@/capture/currentWork/work';
import { onLogout } from '@/shell/store/logout';
import { observable } from '@/shell/store/observable';
import type { Id } from '@/shell/store/records';

/** `nature` names the ticket to the user: the service does not return its number. */
export type SavedTicket = { complaintId: Id; nature: string };

/** Saved tickets whose approval step failed, or whose form was closed before the approvers could be chosen. */
const unrouted = observable<readonly SavedTicket[]>([]);
onLogout(() => unrouted.set([]));
countAsUnsentWork(() => unrouted.get().length > 0);

export const useUnroutedTickets = unrouted.useValue;

export const forgetUnrouted = ({ complaintId }: SavedTicket): void =>
  unrouted.set(unrouted.get().filter((one) => one.complaintId !== complaintId));

export const isUnrouted = ({ complaintId }: SavedTicket): boolean => unrouted.get().some((one) => one.complaintId === complaintId);

export function rememberUnrouted(ticket: SavedTicket): void {
  if (!isUnrouted(ticket)) unrouted.set([...unrouted.get(), ticket]);
}
