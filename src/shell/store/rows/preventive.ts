import type { Id } from '../records';

/** A condition that the technician can report for the asset of a preventive work order. */
export type AssetConditionRow = { ConditionIDPK: Id | null; ConditionName: string | null };
