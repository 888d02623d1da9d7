import { isInconclusive } from '@/shell/service';
import { cdispatch } from '@/shell/store';
import { sameId } from '@/shell/store/compare';
import { onLogout } from '@/shell/store/logout';
import { observable } from '@/shell/store/observable';
import type { Id, MediaListRow } from '@/shell/store/records';

import type { Pending } from '../currentWork/pending';
import { pendingSaves, perWork } from '../currentWork/work';
import { reloadWhenListed } from '../media/mediaCache';
import { listMedia } from '../media/mediaStore';
import { dropListed } from '../media/unsavedMedia';
import { setSignatureUnlisted, showListedSignature } from '../signature/signature';
import type { PhotoField, PhotoSpec } from './photoSpec';

const ownersInWork = perWork(() => new Map<PhotoField, string>());
const standaloneOwners = new Map<PhotoField, string>();
/**
 * The owner whose photos each field holds. Fields are shared, so responses for another owner are ignored. A work order has
 * its fields back when it is reopened.
 */
const fieldOwners = ({ standalone }: PhotoSpec) => (standalone ? standaloneOwners : ownersInWork());
/** The latest request per owner and set of fields: two open pages can show different lists of one owner. */
const latestRequests = new Map<string, number>();
let requestCount = 0;

/** The latest list of each owner, by `ownerKey`. */
export const listed = observable<Readonly<Record<string, readonly MediaListRow[]>>>({});

/** `isRefused`: the service may mean that there are none. `reason` is its own message. */
type ListFailure = { isRefused: boolean; reason: string };

/** The owners, by `ownerKey`, whose latest list request was refused or got no response. */
export const failedLists = observable<Readonly<Record<string, ListFailure | undefined>>>({});

onLogout(() => {
  failedLists.set({});
  standaloneOwners.clear();
  latestRequests.clear();
  listed.set({});
});

export const ownerKey = ({ form }: PhotoSpec, owner: Id | undefined): string => `${form}/${owner}`;
export const isVideo = ({ ImgType, TransType }: MediaListRow): boolean => ImgType === 'mp4' || ImgType === 'mov' || TransType === 'video';
const isAudio = ({ ImgType }: MediaListRow) => ImgType === 'mp3';
export const mediumName = (row: MediaListRow): string => (isVideo(row) ? 'video' : isAudio(row) ? 'audio note' : 'photo');
const fieldsOf = (spec: PhotoSpec) => Object.values(spec.lists).map(({ field }) => field);

/** Assigns the spec's fields to an owner, and clears what they held of another one. */
export function showOwner(spec: PhotoSpec, owner: Id): void {
  const key = ownerKey(spec, owner);
  const owners = fieldOwners(spec);
  for (const field of fieldsOf(spec)) {
    if (owners.get(field) === key) continue;
    if (owners.has(field)) cdispatch({ type: field, payload: [] });
    owners.set(field, key);
  }
}

/**
 * Loads an owner's media into the spec's fields, unless they show another owner by the time the response arrives.
 * `pending` is the queue of the owner's work order.
 */
export async function LoadWorkOrderMedia(spec: PhotoSpec, owner: Id, pending = pendingSaves()): Promise<void> {
  const key = ownerKey(spec, owner);
  const showsOwner = () => pending === pendingSaves() && fieldsOf(spec).every((field) => fieldOwners(spec).get(field) === key);
  if (!showsOwner()) return;
  const request = (requestCount += 1);
  const requestKey = `${key} ${fieldsOf(spec).join()}`;
  latestRequests.set(requestKey, request);
  const signatures = Object.entries(spec.signatures ?? {});
  for (const [, slot] of signatures) setSignatureUnlisted(slot, true);
  const answer = await listMedia(owner, spec.form, spec.service?.list);
  const { ok, error, message, rows } = answer;
  const isStale = latestRequests.get(requestKey) !== request || !showsOwner();
  if (isStale) return;
  const failure = ok ? undefined : { isRefused: !isInconclusive(answer), reason: error || message };
  if (failure !== failedLists.get()[key]) failedLists.set({ ...failedLists.get(), [key]: failure });
  if (ok && rows.length === 0) for (const [, slot] of signatures) setSignatureUnlisted(slot, false);
  if (!ok || (rows.length === 0 && !spec.emptyAnswerClears)) return;

  listed.set({ ...listed.get(), [key]: rows });
  for (const { field, code, firstOnly } of Object.values(spec.lists)) {
    const codes = typeof code === 'string' ? [code] : Object.values(code);
    const photos = rows.filter(({ ImageCode }) => codes.includes(String(ImageCode ?? '')));
    cdispatch({ type: field, payload: firstOnly ? photos.slice(0, 1) : photos });
    if (photos.length > 0) spec.onStored?.(owner);
  }
  dropListed(rows.map(({ AdminImageIDPK }) => AdminImageIDPK));
  showRecordings(spec, rows);
  for (const [code, slot] of signatures) {
    const row = rows.find(({ ImageCode }) => sameId(ImageCode, code));
    showListedSignature(slot, row);
  }
}

export const reloadAfterSave = (spec: PhotoSpec, owner: Id, pending?: Pending): void =>
  reloadWhenListed(() => LoadWorkOrderMedia(spec, owner, pending));

function showRecordings({ video, audio }: PhotoSpec, rows: readonly MediaListRow[]) {
  if (video) cdispatch({ type: video, payload: rows.some(isVideo) });
  if (audio) cdispatch({ type: audio, payload: rows.filter(isAudio) });
}

/**
 * Applies a save or a deletion to an owner's cached list without waiting for the next response. The video and audio
 * fields change only while the work order that `pending` belongs to is still the current one.
 */
export function updateListed(spec: PhotoSpec, owner: Id, pending: Pending, change: { id: Id; row?: MediaListRow }): void {
  const key = ownerKey(spec, owner);
  const others = (listed.get()[key] ?? []).filter(({ AdminImageIDPK }) => !sameId(AdminImageIDPK, change.id));
  const rows = change.row ? [...others, change.row] : others;
  listed.set({ ...listed.get(), [key]: rows });
  if (pending === pendingSaves()) showRecordings(spec, rows);
}
