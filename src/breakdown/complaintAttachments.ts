import { currentWork } from '@/capture/currentWork/work';
import { listAttachments } from '@/capture/media/mediaStore';
import { cdispatch } from '@/shell/store';
import { hasValue } from '@/shell/store/compare';
import type { WorkOrderRow } from '@/shell/store/records';

/** The form of the media that were stored with the complaint itself. */
export const complaintForm = 290;

/** For the analysis: a video that came with the complaint counts as the analysis video in the upload summary. */
export async function LoadComplaintAttachments(row: WorkOrderRow | undefined): Promise<void> {
  const id = row?.ComplaintIDPK;
  if (!hasValue(id)) return;
  const { ok, rows } = await listAttachments(id, complaintForm, 'token');
  const hasVideo = ok && rows.some(({ TransType }) => TransType === 'video');
  if (hasVideo && currentWork()?.isStill(id)) cdispatch({ type: 'GetAnaVideo', payload: true });
}
