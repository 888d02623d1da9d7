import { twoDigits } from '@/shell/twoDigits';

/** Hours, minutes and seconds since a local "yyyy-MM-dd HH:mm:ss"; zeros while that can't be read. */
export function elapsedSince(start: string, now: Date): string {
  const time = now.getTime() - new Date(start.replace(' ', 'T')).getTime();
  const seconds = Math.max(0, Math.floor(time / 1000)) || 0;
  return [Math.floor(seconds / 3600), Math.floor(seconds / 60) % 60, seconds % 60].map(twoDigits).join(':');
}
