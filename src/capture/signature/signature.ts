import { alertFailure, noAnswer } from '@/shell/dialogs';
import type { Answer } from '@/shell/service';
import { formatDateTime } from '@/shell/service/dates';
import { cdispatch, getState } from '@/shell/store';
import { hasValue } from '@/shell/store/compare';
import type { MediaListRow, SignatureRecord } from '@/shell/store/records';

import { currentWork, pendingSaves, perWork, type Owner } from '../currentWork/work';
import { markDeleted } from '../media/mediaCache';
import { deleteMedia, type Removal } from '../media/mediaStore';
import { addUnsaved, queueName, unsavedIn } from '../media/unsavedMedia';
import { createReplacingSave } from './replacingSave';
import { slotOf, type SignatureSlot } from './signatureSlots';

export type Drawing = {
  value: SignatureSlot;
  /** File name prefix. */
  param: 'Tech' | 'occupant' | 'WM';
  ImgCode: string;
  ModFormID: number;
  owner?: Owner;
  removal?: Removal;
  /** Builds the stored name. By default a random four-digit number goes before `signname`. */
  nameOf?(signname: string): string;
};

const withRandomNumber = (signname: string) => `${Math.floor(1000 + 9000 * Math.random())}${signname}`;

/** A new incident's signature is saved by its page, together with the incident. */
export const isSentByPage = ({ ModFormID }: Pick<Drawing, 'ModFormID'>): boolean => ModFormID === 828;

function inspectionId(slot: SignatureSlot) {
  const { inspection } = slotOf(slot);
  return inspection && getState()[inspection][0]?.DSMCreationAssetIDPK;
}

/** Identifies a slot's unsaved drawing within its work order. */
export const signatureGroup = (slot: SignatureSlot): string => `signature ${slot} ${inspectionId(slot) ?? ''}`;

/** The slots whose media list is still loading or has failed. */
const unlistedSlots = perWork(() => new Set<string>());

/** Whether the service may hold a signature that the slot doesn't show. */
export const isSignatureUnlisted = (slot: SignatureSlot): boolean => unlistedSlots().has(signatureGroup(slot));

export function setSignatureUnlisted(slot: SignatureSlot, isUnlisted: boolean): void {
  if (isUnlisted) unlistedSlots().add(signatureGroup(slot));
  else unlistedSlots().delete(signatureGroup(slot));
}

/** Returns a check for after an `await`: whether the slot still shows the same work order. */
function watchSlot(slot: SignatureSlot): () => boolean {
  const [pending, group] = [pendingSaves(), signatureGroup(slot)];
  return () => pending === pendingSaves() && group === signatureGroup(slot);
}

/** Default owner: the work order that was open when the signature was drawn. */
function defaultOwner(slot: SignatureSlot): Owner {
  const { inspection } = slotOf(slot);
  const [work, rowId] = [currentWork(), inspectionId(slot)];
  return async () => {
    const id = inspection ? rowId : await work?.recordId();
    if (!hasValue(id)) throw new Error(noAnswer);
    return id;
  };
}

function markSigned(slot: SignatureSlot, record?: SignatureRecord) {
  const { field, drawn } = slotOf(slot);
  if (record) cdispatch({ type: field, payload: [record] });
  if (drawn && getState()[drawn] !== 'ok') cdispatch({ type: drawn, payload: 'ok' });
}

function newRecord({ value, param, ImgCode, ModFormID }: Drawing, base64: string): SignatureRecord {
  const filename = `${Date.now()}.png`;
  return { value, filename, signname: param + filename, base64, ImgCode, ModFormID, AdminImageIDPK: null };
}

/** Puts a drawing (base64 PNG) into its slot and starts saving it. */
export function keepSignature(drawing: Drawing, png: string): void {
  const { value, ModFormID } = drawing;
  const record = newRecord(drawing, `data:image/png;base64,${png}`);
  if (!slotOf(value).inspection) cdispatch({ type: slotOf(value).field, payload: [record] });
  if (!isSentByPage({ ModFormID })) void UploadSignature(record, drawing);
}

async function UploadSignature(record: SignatureRecord, drawing: Drawing): Promise<void> {
  const { value: slot, ImgCode: code, ModFormID: form, owner = defaultOwner(slot), nameOf = withRandomNumber } = drawing;
  const isSameWork = watchSlot(slot);
  const group = signatureGroup(slot);
  const name = nameOf(record.signname);
  const replacing = isSignatureUnlisted(slot) ? createReplacingSave(pendingSaves(), drawing.removal) : undefined;
  unsavedIn(group)?.discard();
  const answer = await addUnsaved({
    what: 'signature',
    group,
    preview: record.base64,
    prepare: async () => ({ kind: 'sign', code, name, source: record.base64, owner: await owner(), form, time: formatDateTime() }),
    save: replacing?.save,
    remove: (id) => deleteMedia(id, drawing.removal),
    onSaved: (_medium, id) => {
      replacing?.onSaved();
      if (isSameWork()) markSigned(slot, { ...record, AdminImageIDPK: id ?? null });
    },
  }).save();
  // An unanswered save is only marked in its area: it is retried before the upload.
  if (!answer.ok && answer.outcome !== 'none') alertFailure(answer, 'The signature is not saved yet.');
}

/** Puts an unsaved drawing back into its slot, which is emptied whenever a work order is opened. */
export function restoreUnsaved(drawing: Drawing): void {
  const { field, inspection } = slotOf(drawing.value);
  const unsaved = unsavedIn(signatureGroup(drawing.value));
  if (!unsaved) return;
  markSigned(drawing.value, inspection || getState()[field].length > 0 ? undefined : newRecord(drawing, unsaved.preview));
}

/** Applies a media list to a slot. A drawing that is not saved yet always stays. */
export function showListedSignature(slot: SignatureSlot, row: MediaListRow | undefined): void {
  const { field, drawn } = slotOf(slot);
  const [current] = getState()[field];
  if (unsavedIn(signatureGroup(slot))) return;
  setSignatureUnlisted(slot, false);
  if (row) {
    const { ImageName, ImgPath, ImageCode, AdminImageIDPK } = row;
    markSigned(slot, { value: '', filename: ImageName, signname: ImageName, base64: ImgPath, ImgCode: String(ImageCode), AdminImageIDPK });
  } else if (hasValue(current?.AdminImageIDPK)) {
    cdispatch({ type: field, payload: [] });
    if (drawn) cdispatch({ type: drawn, payload: 'notok' });
  }
}

function emptySlot(slot: SignatureSlot, flags: ReturnType<typeof slotOf>['clears']) {
  unsavedIn(signatureGroup(slot))?.discard();
  cdispatch({ type: slotOf(slot).field, payload: [] });
  cdispatch({ type: 'SignDrag', payload: false });
  for (const type of flags) cdispatch({ type, payload: '' });
}

/** Clear: empties a slot. An unsaved drawing is deleted from the service if it got there. */
export const ResetSign = (slot: SignatureSlot): void => emptySlot(slot, slotOf(slot).clears);

/**
 * Remove: deletes a slot's signature, from the service too. It stops counting as signed at once, so that a slow deletion
 * can't leave an uploaded work order without it. An unanswered deletion is retried until the upload.
 */
export async function DeleteSignature(slot: SignatureSlot, removal?: Removal): Promise<void> {
  const { field, drawn, clears } = slotOf(slot);
  const isSameWork = watchSlot(slot);
  const [record] = getState()[field];
  // A slot without a flag of its own must not reset the technician's.
  emptySlot(slot, drawn ? clears : []);
  const id = record?.AdminImageIDPK;
  if (!hasValue(id)) return;

  const undo = (refusal: Answer<unknown>) => {
    markDeleted(id);
    if (isSameWork() && getState()[field].length === 0) markSigned(slot, record);
    alertFailure(refusal, 'The signature is not removed.');
  };
  await pendingSaves().change(queueName('removed signature'), () => deleteMedia(id, removal), undo);
}
