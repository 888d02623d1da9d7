import { currentWork } from '@/capture/currentWork/work';
import { LoadWorkOrderMedia } from '@/capture/photos/loadMedia';
import { isSignatureUnlisted, type Drawing } from '@/capture/signature/signature';
import { useSelectedRow } from '@/scheduled/useSelectedRow';
import { getState } from '@/shell/store';
import type { Id } from '@/shell/store/records';
import { reloadOverviews } from '@/shell/store/reloadOverviews';
import type { AuditRow } from '@/shell/store/rows/auditing';

import { resetCurrentLists } from './schedules/useAuditLists';
import { auditingPath } from './selectAudits';

/** The audit that was started. */
export const selectedAudit = (): AuditRow => getState().SelectedCCmComplaint[0] ?? {};

export const auditKey = (audit: AuditRow): Id => audit.RMCCMComplaintIDPK ?? '0';

/** The header of every page of an audit. */
export const useAuditTitle = (): string => `FA-${useSelectedRow()?.RMComplaintNo ?? 0}`;

export const auditorSignature: Drawing = { value: '9', param: 'Tech', ImgCode: '24', ModFormID: 889, removal: { path: auditingPath } };

export const occupantSignature: Drawing = {
  value: '14',
  param: 'occupant',
  ImgCode: '39',
  ModFormID: 1908,
  removal: { path: auditingPath, kind: 'FACILITYAUDITINGIMAGEDELETE' },
};

/** Loads the signature that the audit's record may have. Its row names the record only after a standby, the claim always. */
export function loadSignature({ ModFormID: form, ImgCode, value }: Drawing): void {
  const work = currentWork();
  const spec = { form, lists: {}, signatures: { [ImgCode]: value } };
  work?.recordId().then(
    (id) => LoadWorkOrderMedia(spec, id, work.pending),
    () => {},
  );
}

/** For the page that shows the signature: loads it again if the first request has brought no list. */
export function retrySignature(signature: Drawing): void {
  if (isSignatureUnlisted(signature.value)) loadSignature(signature);
}

/** After a standby or an upload: makes the screens below reload. */
export function announceSaved(): void {
  resetCurrentLists();
  reloadOverviews('uploaded');
}
