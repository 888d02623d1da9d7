import { refused, rows } from '../../answers';
import { Mistake, type Module, type Slot } from '../../module';
import { like, paged } from '../../select';
import { makeId, makes, modelId } from './data';
import { places } from './places';
import { assetById } from './state';

const allMakes = Object.keys(makes).map((MakeName) => ({ MakeIDPK: makeId(MakeName), MakeName }));
const allModels = Object.entries(makes).flatMap(([make, models]) =>
  models.map((ModelName) => ({ make: makeId(make), ModelIDPK: modelId(make, ModelName), ModelName })),
);
const same = (one: unknown, other: unknown) => String(one) === String(other);

const inBuilding = (site: Slot, building: Slot) =>
  places.filter(({ LocalityID, BuildingID }) => same(LocalityID, site) && same(BuildingID, building));

/** "yyyy-MM-dd HH:mm:ss" as the register shows it; an empty text takes the date away. */
const dayOf = (moment: Slot) => {
  if (moment === '') return null;
  const [, year, month, day] = /^(\d{4})-(\d\d)-(\d\d) \d\d:\d\d:\d\d$/.exec(String(moment)) ?? [];
  if (!year) throw new Mistake(`No date: ${String(moment)}`);
  return `${day}-${month}-${year}`;
};

/** What a technician can correct in the register, with the lists to choose from. */
export const assetEditing: Module = {
  queries: {
    ASSETFLOORIDPK: (slots) => {
      const floors = new Map(inBuilding(slots.p1, slots.p2).map(({ FloorID, FloorName }) => [FloorID, { FloorIDPK: FloorID, FloorName }]));
      return paged(like([...floors.values()], slots.p6, ['FloorName']), slots);
    },
    ASSETSPOTIDPK: (slots) => {
      const onFloor = inBuilding(slots.p1, slots.p2).filter(({ FloorID }) => same(FloorID, slots.p3));
      const spots = onFloor.map(({ SpotID, SpotName }) => ({ SpotIDPK: SpotID, SpotName }));
      return paged(like(spots, slots.p6, ['SpotName']), slots);
    },
    MAKEIDPK: (slots) => paged(like(allMakes, slots.p6, ['MakeName']), slots),
    MODELIDPK: (slots) => {
      const models = allModels.filter(({ make }) => same(make, slots.p1)).map(({ make: _make, ...model }) => model);
      return paged(like(models, slots.p6, ['ModelName']), slots);
    },
    UPDATEASSETREGISTRY: ({ p1, p2, p3, p4, p5, p6, p9, p10 }, { organisation }) => {
      const asset = assetById(organisation, p1);
      const place = places.find(({ FloorID, SpotID }) => same(FloorID, p2) && same(SpotID, p3));
      const make = allMakes.find(({ MakeIDPK }) => same(MakeIDPK, p4));
      const model = allModels.find((one) => same(one.make, p4) && same(one.ModelIDPK, p5));
      if (!asset || !place || !make || !model) return refused('This floor and spot, or make and model, do not belong together');
      if (asset.StatusName === 'Scrapped') return refused('Scrapped assets are not changed any more');
      const { MakeIDPK: MakeID, MakeName } = make;
      const { ModelIDPK: ModelID, ModelName } = model;
      const SerialNo = p6 === null || p6 === '' ? null : String(p6);
      Object.assign(asset, place, { MakeID, MakeName, ModelID, ModelName, SerialNo, MFDate: dayOf(p9), HydrantDate: dayOf(p10) });
      return rows([]);
    },
  },
};
