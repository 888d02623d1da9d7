/*
 * Builds the slot records that save a new audit: its configuration, the place it applies to and
 * its check points. The builders list bare values and leave the numbering to positional, so
 * inserting or dropping one shifts every later slot, and unused slots have to be written as null.
 */
import { positional, type Slots } from '@/shell/service';
import type { Id, Value } from '@/shell/store/records';
import type { AuditCheckPointRow } from '@/shell/store/rows/auditing';

import type { AuditDraft } from './draft';

/** Who saves, and when. */
export type Stamp = { user: Value; time: string };

/**
 * These four values close each list, so they land in p11 to p14 of the short records and in p31 to
 * p34 of the facility.
 */
const createdAndModified = ({ user, time }: Stamp) => [user, time, user, time];

/** Form 900: the audit configuration. */
export const auditConfigRecord = ({ name, contract, category, subCategory }: AuditDraft, stamp: Stamp): Slots =>
  positional([0, null, name || null, false, null, contract, category, subCategory, 1, 0, ...createdAndModified(stamp)]);

/** Form 899: where a configuration applies. */
export const auditFacilityRecord = (configId: Id, draft: AuditDraft, stamp: Stamp): Slots =>
  positional([
    0,
    ...Array<null>(19).fill(null),
    configId,
    draft.location,
    draft.building,
    draft.floor,
    draft.spot,
    draft.division,
    null,
    draft.priority,
    null,
    null,
    ...createdAndModified(stamp),
  ]);

/** Form 898: one check point of a configuration. */
export const auditCheckPointRecord = (configId: Id, row: AuditCheckPointRow, stamp: Stamp): Slots =>
  positional([0, null, 6, 0, 0, null, configId, row.RMBDMCheckPointIDPK || null, 1, 0, ...createdAndModified(stamp)]);
