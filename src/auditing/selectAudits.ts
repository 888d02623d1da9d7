import { commonSelect, type Slots } from '@/shell/service';

export const auditingPath = 'TavroCommonSelectFacilityAuditing_API/';

type Options = Omit<NonNullable<Parameters<typeof commonSelect>[2]>, 'path'>;

/** A common select on the auditing module's own path. */
export const selectAudits = <Row>(kind: string, slots: Slots = {}, options: Options = {}) =>
  commonSelect<Row>(kind, slots, { ...options, path: auditingPath });
