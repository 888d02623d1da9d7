import { cdispatch, getState } from '@/shell/store';
import { sameId } from '@/shell/store/compare';
import { observable } from '@/shell/store/observable';
import type { Id, MediaListRow, SignatureRecord } from '@/shell/store/records';

import { currentWork } from '../currentWork/work';
import { listMedia } from '../media/mediaStore';
import { slotOf } from '../signature/signatureSlots';
import type { PhotoField, PhotoSpec } from './photoSpec';
import { dropStored } from './photosUnderway';

/** Whose photos each field shows. Fields are shared, so an answer for another owner must not get in. */
const onView = new Map<PhotoField, string>();
/** The latest load of each set of lists: pages that are open together can show different lists of one owner. */
const newest = new Map<string, number>();
let loads = 0;

export const ownerKey = ({ form }: PhotoSpec, owner: Id | undefined): string => `${form}/${owner}`;

/** All media as they were listed last, by owner: what is neither photo nor signature is taken from here. */
export const listed = observable<Readonly<Record<string, readonly MediaListRow[]>>>({});
const fieldsOf = (spec: PhotoSpec) => Object.values(spec.lists).map(({ field }) => field);

/** Gives the fields of the lists to an owner. What they held of another one is cleared. */
export function showOwner(spec: PhotoSpec, owner: Id): void {
  const place = ownerKey(spec, owner);
  for (const field of fieldsOf(spec)) {
    if (onView.get(field) === place) continue;
    if (onView.has(field)) cdispatch({ type: field, payload: [] });
    onView.set(field, place);
  }
}

/** Fills the fields of the lists from what the service has of the owner, as long as they still show this owner. */
export async function LoadWorkOrderMedia(spec: PhotoSpec, owner: Id): Promise<void> {
  const place = ownerKey(spec, owner);
  const work = currentWork();
  const load = (loads += 1);
  const lists = `${place} ${fieldsOf(spec).join()}`;
  newest.set(lists, load);
  const answer = await (spec.service?.list(owner) ?? listMedia(owner, spec.form));
  const isLate = newest.get(lists) !== load || work !== currentWork() || fieldsOf(spec).some((field) => onView.get(field) !== place);
  if (isLate || !answer.ok || (answer.rows.length === 0 && !spec.emptyAnswerClears)) return;
  listed.set({ ...listed.get(), [place]: answer.rows });
  fill(spec, answer.rows);
  dropStored(answer.rows.map(({ AdminImageIDPK }) => AdminImageIDPK));
}

function fill({ lists, signatures = {}, video, audio }: PhotoSpec, rows: readonly MediaListRow[]) {
  for (const { field, code } of Object.values(lists)) {
    const codes = typeof code === 'string' ? [code] : Object.values(code);
    cdispatch({ type: field, payload: rows.filter(({ ImageCode }) => codes.includes(String(ImageCode ?? ''))) });
  }
  if (video) cdispatch({ type: video, payload: rows.some(isVideo) });
  if (audio) cdispatch({ type: audio, payload: rows.filter(({ ImgType }) => ImgType === 'mp3') });
  for (const [code, value] of Object.entries(signatures)) {
    const stored = rows.find(({ ImageCode }) => sameId(ImageCode, code));
    if (stored) fillSignature(slotOf(value), code, stored);
  }
}

export const isVideo = ({ ImgType, TransType }: MediaListRow): boolean => ImgType === 'mp4' || ImgType === 'mov' || TransType === 'video';

/** A list never takes a signature away: one that was drawn just now may not be in it yet. */
function fillSignature({ field, drawn }: ReturnType<typeof slotOf>, code: string, row: MediaListRow) {
  const [held] = getState()[field];
  if (held && held.AdminImageIDPK === null) return;
  const record: SignatureRecord = {
    value: '',
    filename: row.ImageName,
    signname: row.ImageName,
    base64: row.ImgPath,
    ImgCode: code,
    AdminImageIDPK: row.AdminImageIDPK,
  };
  cdispatch({ type: field, payload: [record] });
  if (drawn) cdispatch({ type: drawn, payload: 'ok' });
}
