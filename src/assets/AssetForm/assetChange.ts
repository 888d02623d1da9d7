import { format } from 'date-fns/format';
import { isValid } from 'date-fns/isValid';
import { parse } from 'date-fns/parse';

import type { Refusal } from '@/shell/dialogs';
import type { Slots } from '@/shell/service';
import { dayPattern, formatDateTime } from '@/shell/service/dates';
import { hasValue } from '@/shell/store/compare';
import type { AssetDetailRow, Id } from '@/shell/store/records';

export type PickName = 'floor' | 'spot' | 'make' | 'model';
type Named = { id: Id | null; name: string };

/** The editable values of an asset. */
export type AssetChange = Record<PickName, Named> & {
  serialNo: string;
  /** An invalid Date means that the stored text could not be parsed. */
  manufactured: Date | undefined;
  hydrant: Date | undefined;
  /** The floor that filters the pick lists: the registered one, until it is cleared. */
  listFloor: Id | null;
};

const nothing: Named = { id: '', name: '' };

const dateOf = (text: string | null) => (hasValue(text) ? parse(text, dayPattern, new Date()) : undefined);
const textOf = (date: Date | undefined) => (date ? format(date, dayPattern) : null);

export const registered = (asset: AssetDetailRow): AssetChange => ({
  floor: { id: asset.FloorID, name: asset.FloorName ?? '' },
  spot: { id: asset.SpotID, name: asset.SpotName ?? '' },
  make: { id: asset.MakeID, name: asset.MakeName ?? '' },
  model: { id: asset.ModelID, name: asset.ModelName ?? '' },
  serialNo: asset.SerialNo ?? '',
  manufactured: dateOf(asset.MFDate),
  hydrant: dateOf(asset.HydrantDate),
  listFloor: asset.FloorID,
});

/** A spot depends on its floor and a model on its make: changing the parent clears the child. */
export const dependent: Partial<Record<PickName, PickName>> = { floor: 'spot', make: 'model' };

export function pick(change: AssetChange, name: PickName, chosen: Named): AssetChange {
  const below = dependent[name];
  return { ...change, [name]: chosen, ...(below && { [below]: nothing }) };
}

export const clear = (change: AssetChange, name: PickName): AssetChange => ({
  ...pick(change, name, nothing),
  ...(name === 'floor' && { listFloor: '' }),
});

/** Serial numbers are alphanumeric, with at most 15 characters. */
export const serialNoOf = (typed: string): string => typed.replace(/[^A-Za-z0-9]/g, '').slice(0, 15);

/** For the first field that is empty or has an unreadable date. */
export function changeRefusal(change: AssetChange): Refusal | undefined {
  const missing = (['floor', 'spot', 'make', 'model'] as const).find((name) => change[name].name === '');
  if (missing) return [missing, 'Select Mandatory fields to Update'];
  const unreadable = (['manufactured', 'hydrant'] as const).find((name) => change[name] && !isValid(change[name]));
  return unreadable && [unreadable, 'Select the dates anew that can’t be read'];
}

/** The slots of the update request. A serial number can be replaced but not cleared; a date can be cleared. */
export const updateSlots = (asset: AssetDetailRow, { floor, spot, make, model, serialNo, manufactured, hydrant }: AssetChange): Slots => ({
  p1: asset.AssetIDPK,
  p2: floor.id,
  p3: spot.id,
  p4: make.id,
  p5: model.id,
  p6: serialNo || asset.SerialNo,
  p9: manufactured ? formatDateTime(manufactured) : '',
  p10: hydrant ? formatDateTime(hydrant) : '',
});

/** The asset row with a saved change applied. */
export const corrected = (asset: AssetDetailRow, change: AssetChange): AssetDetailRow => ({
  ...asset,
  FloorID: change.floor.id,
  FloorName: change.floor.name,
  SpotID: change.spot.id,
  SpotName: change.spot.name,
  MakeID: change.make.id,
  MakeName: change.make.name,
  ModelID: change.model.id,
  ModelName: change.model.name,
  SerialNo: change.serialNo || asset.SerialNo,
  MFDate: textOf(change.manufactured),
  HydrantDate: textOf(change.hydrant),
});

/** The filter slots of a pick list. `search` is undefined until the user types. */
export function pickSlots(asset: AssetDetailRow, { floor, make, listFloor }: AssetChange, name: PickName, search?: string): Slots {
  const isSearch = search !== undefined;
  const p6 = isSearch ? `%${search}%` : null;
  const site = { p1: asset.LocalityID, p2: asset.BuildingID };
  const nowhere = isSearch ? '' : null;
  return {
    floor: { ...site, p3: isSearch ? floor.id : listFloor, p6 },
    spot: { ...site, p3: floor.id, p6 },
    make: { p1: nowhere, p2: nowhere, p3: listFloor, p6 },
    model: { p1: make.id, p2: nowhere, p3: listFloor, p6 },
  }[name];
}
