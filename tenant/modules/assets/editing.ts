/*
 * Answers the pick lists for correcting an asset and carries out the correction itself. The lists
 * narrow each other: site and building give the floors, a floor gives its spots, and a make gives
 * its models. On saving, the chosen ids are looked up again, so the names come from the stored
 * data and not from the request. Requests of a wrong shape throw a BadRequest, while choices that
 * do not fit are answered with a refusal.
 */
import { refused, rows } from '../../answers';
import { BadRequest, type Module, type Query, type Slot, type Slots } from '../../module';
import { like, paged } from '../../select';
import { same } from '../../text';
import { places } from '../places/data';
import { makeId, makes, modelId } from './data';
import { assetById, assetsOf } from './state';

const allMakes = Object.keys(makes).map((MakeName) => ({ MakeIDPK: makeId(MakeName), MakeName }));
/**
 * The make is kept beside the model for filtering and is taken off again before the rows are sent.
 */
const allModels = Object.entries(makes).flatMap(([make, models]) =>
  models.map((ModelName) => ({ make: makeId(make), ModelIDPK: modelId(make, ModelName), ModelName })),
);

const inBuilding = (site: Slot, building: Slot) =>
  places.filter(({ LocalityID, BuildingID }) => same(LocalityID, site) && same(BuildingID, building));

/** Converts "yyyy-MM-dd HH:mm:ss" to the register's format; an empty string clears the date. */
const dayOf = (moment: Slot) => {
  if (moment === '') return null;
  const [, year, month, day] = /^(\d{4})-(\d\d)-(\d\d) \d\d:\d\d:\d\d$/.exec(String(moment)) ?? [];
  // Null is rejected as well, since only an empty string stands for no date.
  if (!year) throw new BadRequest(`No date: ${String(moment)}`);
  return `${day}-${month}-${year}`;
};

/** A pick list in pages of ten, filtered by the slots and searched by name. */
const pickList =
  (name: string, rowsFor: (slots: Slots) => Record<string, unknown>[]): Query =>
  (slots) => {
    const filled = ['p4', 'p5', 'p7', 'p8', 'p9', 'p10'].filter((slot) => slots[slot] !== null);
    const isSearch = slots.p6 === null || /^%.*%$/.test(String(slots.p6));
    if (filled.length > 0 || !isSearch || slots.size !== 10) throw new BadRequest(`A list by ${name} is not asked for like this`);
    return paged(like(rowsFor(slots), slots.p6, [name]), slots);
  };

/** Asset corrections and their pick lists. */
export const assetEditing: Module = {
  writes: ['UPDATEASSETREGISTRY'],
  queries: {
    ASSETFLOORIDPK: pickList('FloorName', ({ p1, p2 }) => [
      ...new Map(inBuilding(p1, p2).map(({ FloorID, FloorName }) => [FloorID, { FloorIDPK: FloorID, FloorName }])).values(),
    ]),
    ASSETSPOTIDPK: pickList('SpotName', ({ p1, p2, p3 }) =>
      inBuilding(p1, p2)
        .filter(({ FloorID }) => same(FloorID, p3))
        .map(({ SpotID, SpotName }) => ({ SpotIDPK: SpotID, SpotName })),
    ),
    MAKEIDPK: pickList('MakeName', () => allMakes),
    MODELIDPK: pickList('ModelName', ({ p1 }) => allModels.filter(({ make }) => same(make, p1)).map(({ make: _make, ...model }) => model)),
    UPDATEASSETREGISTRY: ({ p1, p2, p3, p4, p5, p6, p7, p8, p9, p10 }, { organisation }) => {
      const asset = assetById(organisation, p1);
      // Floor and spot are searched through all places, and the building then follows from the
      // place found.
      const place = places.find(({ FloorID, SpotID }) => same(FloorID, p2) && same(SpotID, p3));
      const make = allMakes.find(({ MakeIDPK }) => same(MakeIDPK, p4));
      // Both ids have to match: model 203 is not found together with make 1.
      const model = allModels.find((one) => same(one.make, p4) && same(one.ModelIDPK, p5));
      if (!asset || !place || !make || !model) return refused('This floor and spot, or make and model, do not belong together');
      if (p7 !== null || p8 !== null) throw new BadRequest('Nothing is known of p7 and p8 of an asset');
      if (asset.StatusName === 'Scrapped') return refused('Scrapped assets are not changed any more');
      // A missing serial number is not compared, and the asset may keep its own.
      const other = p6 && assetsOf(organisation).find((one) => one !== asset && same(one.SerialNo, p6));
      if (other) return refused(`Serial number ${String(p6)} belongs to ${other.AssetTagNo}`);
      const { MakeIDPK: MakeID, MakeName } = make;
      const { ModelIDPK: ModelID, ModelName } = model;
      const SerialNo = p6 === null || p6 === '' ? null : String(p6);
      // The dates are converted while the arguments are built, before anything is assigned, so a
      // bad date throws and leaves the asset untouched. The asset is changed in place, so other
      // holders of this object see the new values too.
      Object.assign(asset, place, { MakeID, MakeName, ModelID, ModelName, SerialNo, MFDate: dayOf(p9), HydrantDate: dayOf(p10) });
      return rows([]);
    },
  },
};
