import { noAnswer, alertFailure } from '@/shell/dialogs';
import { formatDateTime } from '@/shell/service/dates';
import { cdispatch, getState } from '@/shell/store';
import { hasValue } from '@/shell/store/compare';
import type { Id, SignatureRecord } from '@/shell/store/records';

import { pendingSaves, currentWork, type Owner } from '../currentWork/work';
import { deleteMedia, saveMedia, type Removal } from '../media/mediaStore';
import { slotOf, type SignatureSlot } from './signatureSlots';

/** The newest drawing of each slot that the service hasn't accepted yet. */
const underway = new Map<SignatureSlot, SignatureRecord>();
/** Drawings that the user took back while they were on their way. */
const unwanted = new WeakSet<SignatureRecord>();

const hold = (slot: SignatureSlot, record: SignatureRecord) => cdispatch({ type: slotOf(slot).field, payload: [record] });
const saveName = (slot: SignatureSlot) => `signature ${slot}`;

export const isUnderway = (slot: SignatureSlot): boolean => underway.has(slot);

/** Whose signature a slot takes as long as its page doesn't say otherwise: the one in hand now, whatever is opened later. */
function ownerOf(slot: SignatureSlot): Owner {
  const { inspection } = slotOf(slot);
  const work = currentWork();
  if (work && !inspection) return work.recordId;
  const id = inspection ? getState()[inspection][0]?.DSMCreationAssetIDPK : getState().WORKINPROCESSIDPK;
  return async () => {
    if (!hasValue(id)) throw new Error(noAnswer);
    return id;
  };
}

export type Drawing = {
  value: SignatureSlot;
  /** Begins the name of the stored picture. */
  param: 'Tech' | 'occupant' | 'WM';
  ImgCode: string;
  ModFormID: number;
  owner?: Owner;
  /** What the stored picture is called; without it, its own name behind a random number. */
  nameOf?(signname: string): string;
};

const numbered = (signname: string) => `${Math.floor(1000 + 9000 * Math.random())}${signname}`;

/** The signature of a new incident goes with the incident's own save. */
export const isSentByPage = ({ ModFormID }: Pick<Drawing, 'ModFormID'>): boolean => ModFormID === 828;

/** Holds what was drawn, as base64 PNG, and starts its save. */
export function keepSignature({ value, param, ImgCode, ModFormID, owner = ownerOf(value), nameOf = numbered }: Drawing, png: string): void {
  const filename = `${Date.now()}.png`;
  const record: SignatureRecord = {
    value,
    filename,
    signname: param + filename,
    base64: `data:image/png;base64,${png}`,
    ImgCode,
    ModFormID,
    AdminImageIDPK: null,
  };
  if (isSentByPage({ ModFormID })) return hold(value, record);
  if (!slotOf(value).inspection) hold(value, record);
  void UploadSignature(record, value, owner, nameOf);
}

async function UploadSignature(record: SignatureRecord, slot: SignatureSlot, owner: Owner, nameOf: typeof numbered): Promise<void> {
  const work = currentWork();
  underway.set(slot, record);
  const send = async () => {
    const answer = await saveMedia({
      kind: 'sign',
      code: record.ImgCode,
      name: nameOf(record.signname),
      source: record.base64,
      owner: await owner(),
      form: record.ModFormID ?? 0,
      time: formatDateTime(),
    });
    const id = answer.rows[0]?.IDPK;
    if (answer.ok && id !== undefined) accept(id);
    return answer;
  };
  const accept = (id: Id) => {
    if (unwanted.has(record)) return void deleteMedia(id);
    if (underway.get(slot) !== record) return;
    underway.delete(slot);
    if (work !== currentWork()) return;
    hold(slot, { ...record, AdminImageIDPK: id });
    const { drawn } = slotOf(slot);
    if (drawn) cdispatch({ type: drawn, payload: 'ok' });
  };
  const answer = await pendingSaves().save(saveName(slot), send);
  // Without an answer it is sent again before the upload.
  if (!answer.ok && answer.outcome === 'refused') alertFailure(answer);
}

/** Sends a signature again that was not accepted when its page was left. */
export const repeatSignature = (slot: SignatureSlot): void => void pendingSaves().again(saveName(slot));

/** Empties a slot. A drawing that is still on its way is removed from the service when it arrives there. */
export function ResetSign(slot: SignatureSlot): void {
  const record = underway.get(slot);
  if (record) {
    unwanted.add(record);
    underway.delete(slot);
    pendingSaves().forget(saveName(slot));
  }
  const { field, clears } = slotOf(slot);
  cdispatch({ type: field, payload: [] });
  cdispatch({ type: 'SignDrag', payload: false });
  for (const type of clears) cdispatch({ type, payload: '' });
}

/** Removes the signature that a slot holds, from the service too. */
export async function DeleteSignature(slot: SignatureSlot, removal?: Removal): Promise<void> {
  const [record] = getState()[slotOf(slot).field];
  if (record && hasValue(record.AdminImageIDPK)) {
    const answer = await deleteMedia(record.AdminImageIDPK, removal);
    if (!answer.ok) return alertFailure(answer);
  }
  ResetSign(slot);
}
