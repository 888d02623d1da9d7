import type { Value } from '../records';

/** A row of a breakdown pick list. Each list has its own id and name columns. */
export type PickListRow = { [column: string]: Value };

/** The tenant's flags for each pick list: whether it is mandatory and whether it accepts typed text. 0 means yes. */
export type SiteSettingRecord = { [flag: string]: Value };
