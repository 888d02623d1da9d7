import type { Answer } from '@/shell/service';
import { isTokenUnknown } from '@/shell/service/token';

/**
 * Tells whether the service refuses a request for good, so that the user may go on without it. An unknown token or a server
 * error may be over at the next try, so only the second one counts. One check per request, for all of its tries.
 */
export function refusalCheck(): (answer: Answer<unknown>) => boolean {
  let temporary = 0;
  return (answer) => {
    if (answer.ok || answer.outcome === 'none') return false;
    if (answer.outcome === 'refused' && !isTokenUnknown(answer)) return true;
    temporary += 1;
    return temporary > 1;
  };
}
