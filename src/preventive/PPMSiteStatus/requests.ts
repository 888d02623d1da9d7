import type { Work } from '@/capture/currentWork/work';
import { readStored } from '@/platform/storage';
import { toastFailure } from '@/shell/dialogs';
import { commonSelect, post, type Slots } from '@/shell/service';
import { formatDateTime } from '@/shell/service/dates';
import { cdispatch } from '@/shell/store';
import type { Value } from '@/shell/store/records';

import type { RecordContext, SiteStatusRow } from './siteRecords';

export type SiteSettings = { SelfdeclarationPPm?: Value; PPMCorrectAction?: Value };

export const LoadSiteStatuses = () => commonSelect<SiteStatusRow>('STATUSDROPID');
export const LoadDeclarationItems = () => commonSelect<SiteStatusRow>('STATUSAVAILDROPID');

/** Also stores whether the details page may raise a corrective complaint. */
export async function LoadSiteSettings() {
  const answer = await commonSelect<SiteSettings>('STATUSSETTINGID');
  const [settings] = answer.rows;
  if (answer.ok && settings) cdispatch({ type: 'PPM_Corrective_Action', payload: String(settings.PPMCorrectAction === true) });
  return answer;
}

/** Saves in the background. Records that are not accepted are sent again before this work order's upload. */
export async function SaveSiteStatus(work: Work, name: string, build: (context: RecordContext) => Slots[]): Promise<void> {
  const time = formatDateTime();
  const data = build({ key: work.key, userId: await readStored('UserID'), time });
  const send = () => post('FP1933S1/', { data });
  // An empty list holds nothing to lose, and a refusal of it must not block the upload.
  if (data.length === 0) return void send();
  const answer = await work.pending.save(name, send);
  if (!answer.ok) toastFailure(answer);
}
