import { isPositive } from '@/shell/store/compare';
import type { ModuleRightsRow } from '@/shell/store/records';
import type { Hue } from '@/shell/theme/look';
import type { PictureName } from '@/shell/widgets/Picture';

import type { Day } from './lists/definition';
import type { CountRow } from './requests';

export type CountColumn = {
  title: string;
  color: Hue;
  /** Its field in the count answer. */
  field: string;
  /** The tab that the list opens on. */
  tab?: Day;
  /** The value written to `ExecuText`, where it differs between counts. */
  stage?: 'Analyse' | 'Execution';
};

export const days: readonly CountColumn[] = [
  { title: 'Current', color: 'green', field: 'TechTodayCount', tab: 'Today' },
  { title: 'Pending', color: 'red', field: 'TechPendingCount', tab: 'Pending' },
  { title: 'Upcoming', color: 'blue', field: 'TechUpComingCount', tab: 'Upcoming' },
];
const stages: readonly CountColumn[] = [
  { title: 'Analyse', color: 'green', field: 'ANACount', stage: 'Analyse' },
  { title: 'Execution', color: 'blue', field: 'ExecuCount', stage: 'Execution' },
];

/** The counted modules, in request order. */
export const countedModules = [
  {
    id: 'preventive',
    kind: 'PPMCREATIONTECHCOUNT',
    title: 'Preventive\nMaintanence ',
    picture: 'preventive',
    columns: days,
    list: { route: 'PPMListitem', statusid: 'Ppmworkorder', ExecuText: 'Ppmlist', tabField: 'PPMTodayWO' },
  },
  {
    id: 'auditing',
    kind: 'RMTECHCOUNT',
    title: 'Facility\nAuditing ',
    picture: 'facility-auditing',
    columns: days,
    list: { route: 'FAListitem', statusid: 'FAworkorder', ExecuText: 'FAlist', tabField: 'FATodayWO' },
  },
  {
    id: 'breakdown',
    kind: 'CCMEMPLOYEECount',
    title: 'Breakdown\nMaintanence',
    picture: 'breakdown',
    columns: stages,
    list: { route: 'BDMList', statusid: 'Bdmlist', ExecuText: 'Analyse', tabField: undefined },
  },
  {
    id: 'houseKeeping',
    kind: 'PPMSSCREATIONTECHCOUNT',
    title: 'House Keeping\nMaintance',
    picture: 'house-keeping',
    columns: days,
    list: { route: 'HouseKeepingListitem', statusid: 'HouseKeepingworkorder', ExecuText: 'HouseKeepinglist', tabField: 'PPMTodayWO' },
  },
  {
    id: 'serviceBased',
    kind: 'PPMSBCREATIONTECHCOUNT',
    title: 'Service Based\nMaintanence',
    picture: 'service',
    columns: days,
    list: { route: 'ServiceBasedListitem', statusid: 'ServiceBasedworkorder', ExecuText: 'ServiceBasedlist', tabField: 'PPMTodayWO' },
  },
] as const satisfies readonly { picture: PictureName; columns: readonly CountColumn[]; [more: string]: unknown }[];

export type CountedModule = (typeof countedModules)[number];

/** The modules behind each home tile, by its `WorkOrderModules`. */
const tiles: Partial<Record<string, readonly CountedModule['id'][]>> = {
  1: ['preventive', 'breakdown'],
  2: ['auditing'],
  3: ['houseKeeping'],
  4: ['serviceBased'],
};

/**
 * The modules on the dashboard. Breakdowns depend on the third row of the user's rights, whichever module that is; a
 * shorter list hides nothing.
 */
export function visibleModules(tile: string | number, rights: readonly Pick<ModuleRightsRow, 'IsTavroRights'>[]): readonly CountedModule[] {
  const third = rights[2];
  const breakdowns = third === undefined || isPositive(third.IsTavroRights);
  return countedModules.filter(({ id }) => tiles[tile]?.includes(id) && (id !== 'breakdown' || breakdowns));
}

/** A count as the service gave it, a text included; a missing value counts as 0. No figure until the counts have loaded. */
export const countOf = (row: CountRow | undefined, field: string): string | number => {
  if (!row) return '–';
  const value = row[field];
  return value ? String(value) : 0;
};
