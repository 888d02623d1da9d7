import { useState } from 'react';

import { currentWork } from '@/capture/currentWork/work';
import { usePhotos } from '@/capture/photos/usePhotos';
import { noAnswer } from '@/shell/dialogs';

import type { ScheduledModule } from './scheduledModule';

const noRecord = () => Promise.reject(new Error(noAnswer));

/** The media of the work order that the checklist page has opened. */
export function useWorkPhotos({ media }: ScheduledModule) {
  const [work] = useState(currentWork);
  return usePhotos(media, work?.recordId ?? noRecord);
}
