import { readStored } from '@/platform/storage';
import { commonSelect, tenantAddress, type Answer } from '@/shell/service';
import { readAnswer } from '@/shell/service/answers';
import { send, timeLimits } from '@/shell/service/client';
import { cdispatch, getState } from '@/shell/store';
import type { Id, ModuleRightsRow } from '@/shell/store/records';

import { DefaultModuleRights } from './moduleRights';

/** Loads the number of stars on the rating scale. Returns whether the service sent it. */
export async function loadRatingScale(): Promise<boolean> {
  const { ok, rows } = readAnswer<{ Ratings?: Id | null }>(await send(await tenantAddress('ratings/'), { method: 'GET' }));
  const isLoaded = ok || rows.length > 0;
  if (!isLoaded && getState().StarRating !== '') return false;
  const ratings = rows[0]?.Ratings ?? 0;
  cdispatch({ type: 'StarRating', payload: Number(ratings) === 0 ? '1' : ratings });
  return isLoaded;
}

/** Loads the user's module rights and returns the request's outcome. */
export async function loadModuleRights(): Promise<Answer<ModuleRightsRow>['outcome']> {
  const user = await readStored('UserID');
  const offer = async (payload: readonly ModuleRightsRow[]) => {
    // A late response must not apply to the next user.
    if (user === (await readStored('UserID'))) cdispatch({ type: 'Modulesdata', payload });
  };
  // A slow response also falls back to the default tiles.
  const late = setTimeout(() => getState().Modulesdata.length === 0 && void offer(DefaultModuleRights), timeLimits.panel);
  const { ok, outcome, rows } = await commonSelect<ModuleRightsRow>('MODULERIGHTS');
  clearTimeout(late);
  await offer(ok && rows.length > 0 ? rows : DefaultModuleRights);
  return outcome;
}

export type TechCountsRow = { TechOpen: number; TechWIP: number; TechClosed: number; TechSB: number };

export const askTechnicianCounts = async () => commonSelect<Partial<TechCountsRow>>('techcount', { p1: await readStored('EmployeeID') });

/** Requested, but not displayed on home yet. */
export const askInspectionCount = async () =>
  commonSelect<{ INSPECTIONCOUNT?: number }>('INSPECTIONCOUNT', { p1: await readStored('EmployeeID') });
