import type { Module } from '../../module';
import { paged } from '../../select';

export const conditions = ['Good', 'Fair', 'Poor', 'Needs replacement', 'Out of service'].map((ConditionName, index) => ({
  ConditionIDPK: index + 1,
  ConditionName,
}));

/** The conditions that a technician can report for a maintained asset. */
export const assetConditions: Module = { queries: { CONDITIONIDPK: (paging) => paged(conditions, paging) } };
