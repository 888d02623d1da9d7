import { readStored } from '@/platform/storage';
import { positional, post, type Answer, type Slots } from '@/shell/service';

const emptySlots = positional(Array.from({ length: 23 }, () => null));

/** Sends a query about the details of a complaint. `slots` fills p1 to p23; the request goes without the service token. */
export async function complaintDetail<Row>(kind: string, slots: Slots, size = 10): Promise<Answer<Row>> {
  const [group, user] = await Promise.all([readStored('UserGroupID'), readStored('UserID')]);
  const data = { ...emptySlots, ...slots, p24: 1, p25: size, p26: kind, p27: group, p28: user };
  return post('FPC24S3/', { data }, { headers: 'session' });
}
