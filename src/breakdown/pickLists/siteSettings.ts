import { commonSelect } from '@/shell/service';
import { cdispatch } from '@/shell/store';
import type { SiteSettingRecord } from '@/shell/store/rows/pickLists';

/** Loads the flags of the pick lists. After a failure none are held, which makes every list mandatory and free text. */
export async function LoadSiteSettings(isCurrent: () => boolean): Promise<void> {
  const answer = await commonSelect<SiteSettingRecord>('STATUSSETTINGID');
  if (isCurrent()) cdispatch({ type: 'SiteSettingListedDatas', payload: (answer.ok && answer.rows[0]) || [] });
}
