import { log } from '@/platform/log';
import { CommonStorageSave, readStored, removeStored } from '@/platform/storage';
import type { Id } from '@/shell/store/records';

/** Where a technician is: a contract and a location; empty texts where none is chosen. */
export type Site = { ContractName: string; LocationName: string; ContractID: Id; LocalityID: Id };

export const emptySite: Site = { ContractName: '', LocationName: '', ContractID: '', LocalityID: '' };

/** An open check-in. It is stored on the device and survives restart and logout. */
export type CheckIn = { recordId: string; site: Site };

export async function openCheckIn(): Promise<CheckIn | undefined> {
  const recordId = await readStored('InResIDPK');
  if (!recordId) return undefined;
  const text = await readStored('InResData');
  try {
    return { recordId, site: { ...emptySite, ...(JSON.parse(text ?? '{}') as Partial<Site>) } };
  } catch (failure) {
    // Check-out needs only the record id.
    log('Site of the check-in not readable', failure);
    return { recordId, site: emptySite };
  }
}

export async function keepCheckIn(id: Id, site: Site): Promise<CheckIn> {
  const { ContractName, LocationName, ContractID, LocalityID } = site;
  const recordId = JSON.stringify(id);
  await CommonStorageSave('InResIDPK', recordId);
  await CommonStorageSave('InResData', JSON.stringify({ ContractName, LocationName, ContractID, LocalityID }));
  return { recordId, site };
}

export const forgetCheckIn = (): Promise<void> => removeStored('InResIDPK', 'InResData');
