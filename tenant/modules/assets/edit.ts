/*
 * Lets technicians correct an asset's spot, make, model, serial number and dates, and serves the
 * paged lists they choose from. Makes and models are prepared once, on load, while floors and
 * spots are filtered from the places on each request. A correction is checked completely before it
 * is copied onto the asset object. Requests of an unexpected shape throw a Mistake, whereas a
 * serial number already in use is answered with a refusal.
 */
import { refused, rows } from '../../answers';
import { Mistake, type Module, type Query, type Slot, type Slots } from '../../module';
import { like, paged } from '../../select';
import { makeId, makes, modelId, type Asset } from './data';
import { places } from './places';
import { assetById, assetsOf } from './state';

/**
 * Slots may carry an id as text or as a number, so 203 and '203' count as equal.
 */
const same = (one: unknown, other: unknown) => String(one) === String(other);

/** Each place once that a column names. */
const distinct = (column: 'FloorID' | 'SpotID', isWanted: (place: (typeof places)[number]) => boolean) => [
  ...new Map(places.filter(isWanted).map((place) => [place[column], place])).values(),
];

const allMakes = Object.keys(makes).map((MakeName) => ({ MakeIDPK: makeId(MakeName), MakeName }));
const allModels = Object.entries(makes).flatMap(([make, models]) =>
  models.map((ModelName) => ({ ModelIDPK: modelId(make, ModelName), ModelName, make: makeId(make) })),
);

/** A pick list in pages of ten, with the rows that its slots and a search text leave. */
const pickList =
  (name: string, rowsFor: (slots: Slots) => Record<string, unknown>[]): Query =>
  (slots) => {
    const { size, p6 } = slots;
    // These slots have no meaning for a pick list and must be null; a search in p6 must come
    // wrapped as %text%.
    const isEmpty = ['p4', 'p5', 'p7', 'p8', 'p9', 'p10'].every((slot) => slots[slot] === null);
    if (size !== 10 || !isEmpty || (p6 !== null && !/^%.*%$/.test(String(p6))))
      throw new Mistake(`List of ${name} asked for in another way`);
    return paged(like(rowsFor(slots), p6, [name]), slots);
  };

const dateFrom = (slot: Slot, name: string) => {
  if (slot === '') return null;
  // 2019-02-14 00:00:00 becomes 14-02-2019. Without a match the empty array leaves day undefined,
  // which the next line turns into an error.
  const [, year, month, day] = /^(\d{4})-(\d\d)-(\d\d) \d\d:\d\d:\d\d$/.exec(String(slot)) ?? [];
  if (!day) throw new Mistake(`${name} ${String(slot)}`);
  return `${day}-${month}-${year}`;
};

/** What a technician may correct in the register, and the lists to choose from. */
export const assetEdit: Module = {
  queries: {
    ASSETFLOORIDPK: pickList('FloorName', ({ p1, p2 }) =>
      distinct('FloorID', ({ LocalityID, BuildingID }) => same(LocalityID, p1) && same(BuildingID, p2)).map(({ FloorID, FloorName }) => ({
        FloorIDPK: FloorID,
        FloorName,
      })),
    ),
    ASSETSPOTIDPK: pickList('SpotName', ({ p1, p2, p3 }) =>
      distinct(
        'SpotID',
        ({ LocalityID, BuildingID, FloorID }) => same(LocalityID, p1) && same(BuildingID, p2) && (p3 === '' || same(FloorID, p3)),
      ).map(({ SpotID, SpotName }) => ({ SpotIDPK: SpotID, SpotName })),
    ),
    MAKEIDPK: pickList('MakeName', () => allMakes),
    MODELIDPK: pickList('ModelName', ({ p1 }) =>
      allModels.filter(({ make }) => p1 === '' || same(make, p1)).map(({ make: _make, ...model }) => model),
    ),

    UPDATEASSETREGISTRY: ({ p1, p2, p3, p4, p5, p6, p7, p8, p9, p10 }, { organisation }) => {
      const asset = assetById(organisation, p1);
      // The building is taken from the asset, so a correction can move it to another floor or spot
      // but not out of its building.
      const place = places.find(
        ({ BuildingID, FloorID, SpotID }) => same(BuildingID, asset?.BuildingID) && same(FloorID, p2) && same(SpotID, p3),
      );
      const make = allMakes.find(({ MakeIDPK }) => same(MakeIDPK, p4));
      // Model 203 is found only together with make 2; with make 1 nothing is found and the request
      // fails below.
      const model = allModels.find((one) => same(one.make, p4) && same(one.ModelIDPK, p5));
      if (!asset || !place || !make || !model || p7 !== null || p8 !== null)
        throw new Mistake('Asset, spot and model have to fit together');
      // Parsed before the write, so a malformed date leaves the asset as it was.
      const dates = { MFDate: dateFrom(p9, 'Manufacture date'), HydrantDate: dateFrom(p10, 'Hydrant date') };
      // An empty or null serial number is not compared, since several assets may have none.
      // Leaving out the asset itself lets it keep its own number.
      const owner = p6 && assetsOf(organisation).find((one) => one !== asset && same(one.SerialNo, p6));
      if (owner) return refused(`Serial number ${String(p6)} belongs to ${owner.AssetTagNo}`);
      const { MakeIDPK: MakeID, MakeName } = make;
      const { ModelIDPK: ModelID, ModelName } = model;
      const changed: Partial<Asset> = {
        ...place,
        MakeID,
        MakeName,
        ModelID,
        ModelName,
        ...dates,
        SerialNo: p6 === null ? null : String(p6),
      };
      Object.assign(asset, changed);
      return rows([]);
    },
  },
};
