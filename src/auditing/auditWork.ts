import type { Drawing } from '@/capture/signature/signature';
import { useSelectedRow } from '@/scheduled/useSelectedRow';
import { cdispatch, getState } from '@/shell/store';
import type { Id } from '@/shell/store/records';
import { resetFields } from '@/shell/store/resetFields';
import type { AuditRow } from '@/shell/store/rows/auditing';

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

/** Makes the screens below reload, after a standby or an upload. */
export const announceSaved = (): void => cdispatch({ type: 'CCMComplaintReload', payload: 'uploaded' });

/** The auditor's pad shares its drawn flag with the preventive technician's, who must not inherit it. */
export const resetDrawnFlags = (): void => resetFields(['PPMTechSignDrag', 'FAOccuSignDrag', 'SignDrag']);
