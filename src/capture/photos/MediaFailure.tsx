import { LoadFailure } from '@/shell/widgets/LoadFailure';

import type { Photos } from './usePhotos';

/** Says that an owner's saved media could not be loaded. It quotes a refusal, which on some services only means "no records". */
export function MediaFailure({
  photos: { loadFailure, reload },
  what,
}: {
  photos: Pick<Photos<string>, 'loadFailure' | 'reload'>;
  what: string;
}) {
  return <LoadFailure message={`The saved ${what} could not be loaded.\n${loadFailure?.reason ?? ''}`.trim()} onRetry={reload} />;
}
