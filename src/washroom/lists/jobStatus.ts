import type { HousekeepingJobRecord } from '@/shell/store/rows/washroom';
import type { Hue } from '@/shell/theme/look';

const statuses: Record<string, 'closed' | 'open' | 'upcoming' | 'missed'> = { 1: 'closed', 2: 'open', 3: 'upcoming', 4: 'missed' };
const colors = { closed: 'green', open: 'red', upcoming: 'yellow', missed: 'red', other: 'blue' } as const;

/** The service's status number decides what a job allows, never the device's clock. */
export const statusOf = ({ PPMStatusNo }: HousekeepingJobRecord) => statuses[String(PPMStatusNo)] ?? 'other';
export const statusColor = (job: HousekeepingJobRecord): Hue => colors[statusOf(job)];
export const hasStatusText = ({ PPMStatus }: HousekeepingJobRecord, text: string): boolean => PPMStatus?.toLowerCase() === text;

export type TapAction = 'start' | 'countdown' | 'resume' | undefined;

export function actionByStatus(job: HousekeepingJobRecord): TapAction {
  const status = statusOf(job);
  return status === 'open' || status === 'missed' ? 'start' : status === 'upcoming' ? 'countdown' : undefined;
}

/** In the janitor's own list a job in progress or on standby is also resumed. */
export function actionOnAssigned(job: HousekeepingJobRecord): TapAction {
  if (hasStatusText(job, 'work in progress')) return 'resume';
  return statusOf(job) === 'other' && hasStatusText(job, 'standby') ? 'resume' : actionByStatus(job);
}
