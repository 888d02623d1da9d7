/*
 * Handles the registration of a new asset in two calls: a seek that lists assets of the same name
 * at the same spot, and a save that adds the asset. Both check the request against the same field
 * layout. The save then looks up the chosen ids among the places and master lists, refuses
 * combinations that do not fit, and appends the asset to the organisation's list.
 */
import { notSaved, saved } from '../../answers';
import { slotTests } from '../../layout';
import type { Call, Module, Slot } from '../../module';
import { allPlaces } from '../places/lookups';
import { newAssetFields } from './registryColumns';
import { checkFields, masterLists } from './registryLists';
import { assetsOf, registryRow } from './state';

/**
 * Later entries replace earlier ones, so the general defaults come first. The fields at indexes 65
 * to 75 are picked by position and tested as ids, so the order of newAssetFields matters.
 */
const layout = {
  // Flags and amounts are "0"; other unused fields are empty.
  ...Object.fromEntries(newAssetFields.map((field) => [field, /_(bit|numeric)$/.test(field) ? '0' : ''])),
  ...Object.fromEntries(newAssetFields.slice(65, 76).map((field) => [field, slotTests.id])),
  // The name has to arrive without any whitespace, for example as HandDryer.
  EquipmentName_varchar: (name: Slot) => /^\S+$/.test(String(name)),
  SnaggedRemarks_varchar: null,
  AssetScrptRemarks_varchar: null,
  Remarks_varchar: null,
  IsActive_bit: '1',
  CreatedUserID_int: slotTests.user,
  CreatedTtm_datetime: slotTests.time,
  UpdatedUserID_int: slotTests.user,
  UpdatedTtm_datetime: (time: Slot, { slots }: Call) => time === slots.CreatedTtm_datetime,
};

/**
 * Whitespace and case are ignored, so the registered 'Hand dryer' matches a sent 'HandDryer'.
 */
const comparable = (name: Slot) => String(name).replace(/\s/g, '').toLowerCase();

/** Assets of the same name at the same spot. */
const duplicates = ({ organisation, slots }: Call) =>
  assetsOf(organisation).filter(
    ({ EquipmentName, SpotID }) => comparable(EquipmentName) === comparable(slots.EquipmentName_varchar) && SpotID === slots.SpotID_int,
  );

/** The save itself does not look for duplicates: that is left to the seek. */
function save(call: Call) {
  checkFields(call, newAssetFields, layout);
  const { organisation, slots } = call;
  const chosen = (subject: string) => masterLists[subject]?.rows.find((row) => row[`${subject}IDPK`] === slots[`${subject}ID_int`]);
  const nameOf = (subject: string) => String(chosen(subject)?.[`${subject}Name`]);
  const place = allPlaces.find((one) =>
    (['LocalityID', 'BuildingID', 'FloorID', 'SpotID'] as const).every((id) => one[id] === slots[`${id}_int`]),
  );
  if (!place) return notSaved('This location, building, floor and spot do not belong together');
  // An unknown model is refused here too, because its make is then undefined.
  if (chosen('Model')?.MakeID !== slots.MakeID_int) return notSaved('This model is not of this make');
  if (chosen('Discipline')?.DivisionID !== slots.DivisionID_int) return notSaved('This discipline is not of this division');

  const assets = assetsOf(organisation);
  // The first new asset gets 701 and the next 702. Counting gives an unused id only as long as new
  // assets are not removed from the list.
  const AssetIDPK = 701 + assets.filter(({ isNew }) => isNew).length;
  const tag = `${place.BuildingCode}-${AssetIDPK}`;
  assets.push({
    ...place,
    AssetIDPK,
    AssetTagNo: tag,
    AssetBarcode: tag,
    EquipmentName: String(slots.EquipmentName_varchar),
    DivisionName: nameOf('Division'),
    DisciplineName: nameOf('Discipline'),
    PriorityName: nameOf('Priority'),
    ConditionName: nameOf('Condition'),
    StatusName: nameOf('Status'),
    MakeID: Number(slots.MakeID_int),
    MakeName: nameOf('Make'),
    ModelID: Number(slots.ModelID_int),
    ModelName: nameOf('Model'),
    SerialNo: null,
    MFDate: null,
    HydrantDate: null,
    AssetLatitude: place.BuildingLatitude,
    AssetLongitude: place.BulidingLongitude,
    main: null,
    drawing: 'tank',
    isNew: true,
  });
  return saved(AssetIDPK);
}

export const newAssets: Module = {
  paths: {
    'AssetRegistry_Seek/': {
      headers: 'token',
      answer: (call) => {
        checkFields(call, newAssetFields, layout);
        // An empty Data means that no asset of this name is registered at the spot.
        return [{ ...saved(0)[0], Data: duplicates(call).map(registryRow) }];
      },
    },
    'AssetRegistry_Save/': { headers: 'token', answer: save },
  },
};
