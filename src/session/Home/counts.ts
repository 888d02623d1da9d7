import type { TechCountsRow } from './requests';

/** The user's work-order counts. Work in progress is included only in the total. */
export function progressOf({ TechOpen = 0, TechWIP = 0, TechClosed = 0, TechSB = 0 }: Partial<TechCountsRow>) {
  const total = [TechOpen, TechWIP, TechClosed, TechSB].reduce((sum, count) => sum + Number(count), 0);
  const closed = Number(TechClosed);
  return { open: Number(TechOpen), closed, standby: Number(TechSB), total, share: total === 0 ? 0 : closed / total };
}
