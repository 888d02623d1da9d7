import type { Work } from '@/capture/currentWork/work';
import { useBusy } from '@/shell/hooks/useBusy';

/** One busy state per work order, so that its upload and its standby never run at the same time. It outlives the screen. */
export const useWorkBusy = (work: Work | undefined) => useBusy(`finish ${work?.module} ${work?.key}`);
