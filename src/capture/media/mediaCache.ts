import { sameId } from '@/shell/store/compare';
import { onLogout } from '@/shell/store/logout';
import type { Id, MediaListRow } from '@/shell/store/records';

import { rowOf, type Medium } from './mediaRecord';

/** How long the service takes to list a record it has just accepted, in milliseconds. */
export const listingDelay = 1000;

export type Place = Pick<Medium, 'owner' | 'form'>;

/** A save that is running or got no response, so the service may or may not have it. */
export type Attempt = { medium: Medium; endedAt: number };

export const attempts = new Set<Attempt>();
/** The owner of every record seen so far, by record id. */
const places = new Map<string, Place>();
/** When each record was deleted; Infinity while its deletion is pending. */
const deletedAt = new Map<string, number>();
let recentSaves: { medium: Medium; id: Id; at: number }[] = [];
const reloads = new Set<ReturnType<typeof setTimeout>>();

onLogout(() => {
  attempts.clear();
  places.clear();
  deletedAt.clear();
  recentSaves = [];
  reloads.forEach(clearTimeout);
  reloads.clear();
});

const samePlace = (one: Place, other: Place) => one.form === other.form && sameId(one.owner, other.owner);
const base64Of = (url: string) => url.slice(url.indexOf(',') + 1);

export const placeOf = (id: Id): Place | undefined => places.get(String(id));

export const attemptFor = (medium: Medium): Attempt | undefined =>
  [...attempts].find(({ medium: sent }) => samePlace(sent, medium) && sent.name === medium.name && sent.source === medium.source);

/** Whether a list row is the result of saving `medium`. File names are not unique, so rows seen before don't count. */
export const isResultOf = (medium: Medium, row: MediaListRow): boolean =>
  row.ImageName === medium.name &&
  String(row.ImageCode ?? '') === (medium.code ?? '') &&
  !placeOf(row.AdminImageIDPK) &&
  (!row.ImgPath?.startsWith('data:') || base64Of(row.ImgPath) === base64Of(medium.source));

/** Runs `reload` once the service lists the change that it has just accepted. A logout cancels it. */
export function reloadWhenListed(reload: () => Promise<void>): void {
  const timer = setTimeout(() => {
    reloads.delete(timer);
    void reload();
  }, listingDelay);
  reloads.add(timer);
}

export function markSaved(medium: Medium, id: Id): void {
  places.set(String(id), { owner: medium.owner, form: medium.form });
  const at = performance.now();
  // They hold whole pictures. After two minutes, every list that was requested before the save has ended.
  recentSaves = [...recentSaves.filter((save) => save.at > at - 120_000), { medium, id, at }];
}

/** Hides a record from lists requested before `at`; without `at`, shows it again if the service still lists it. */
export function markDeleted(id: Id, at?: number): void {
  recentSaves = recentSaves.filter((save) => !sameId(save.id, id));
  if (at === undefined) deletedAt.delete(String(id));
  else deletedAt.set(String(id), at);
}

/**
 * Corrects a list response for what happened since it was requested: adds records saved meanwhile, and drops deleted
 * ones and those that the screen still shows as unsaved.
 */
export function reconcile(place: Place, rows: readonly MediaListRow[], requestedAt: number): MediaListRow[] {
  const open = [...attempts].filter(({ medium }) => samePlace(medium, place));
  const confirmed = rows.filter((row) => !open.some(({ medium }) => isResultOf(medium, row)));
  for (const row of confirmed) places.set(String(row.AdminImageIDPK), place);
  const missing = recentSaves
    .filter(({ medium, at }) => samePlace(medium, place) && at + listingDelay > requestedAt)
    .filter(({ id }) => !rows.some((row) => sameId(row.AdminImageIDPK, id)))
    .map(({ medium, id }) => rowOf(medium, id));
  const isDeleted = ({ AdminImageIDPK: id }: MediaListRow) => (deletedAt.get(String(id)) ?? -Infinity) + listingDelay > requestedAt;
  return [...confirmed, ...missing].filter((row) => !isDeleted(row));
}
