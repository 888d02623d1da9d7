/** A spot with its floor, building and location, using the service's column names. */
export type Place = {
  ContractID: number;
  ContractCode: string;
  ContractName: string;
  ContractTypeName: string;
  LocalityID: number;
  LocalityName: string;
  BuildingID: number;
  BuildingCode: string;
  BuildingName: string;
  /**
   * Null when the position is not known, as for the hospital's Main Block.
   */
  BuildingLatitude: string | null;
  /** Spelt as the service spells it. */
  BulidingLongitude: string | null;
  /**
   * The floor and spot fields are null together, in a place that stands for a whole building. The
   * entries of the list below have them all filled in.
   */
  FloorID: number | null;
  FloorName: string | null;
  SpotID: number | null;
  SpotCode: string | null;
  SpotName: string | null;
};

/**
 * Floor names lead to spot codes, and these to spot names. The order of both levels matters,
 * because the ids are counted from it. A code can occur only once on a floor.
 */
type Floors = Record<string, Record<string, string>>;
/**
 * One building as it is written down below, with its floors nested. The omitted fields are filled
 * in when the list is flattened, one place for each spot.
 */
type Site = Omit<Place, 'FloorID' | 'FloorName' | 'SpotID' | 'SpotCode' | 'SpotName'> & { floors: Floors };

/**
 * The contract and locality columns are shared by spreading them into each building of the
 * contract, so a change here reaches both towers.
 */
const northgate = {
  ContractID: 42,
  ContractCode: 'KFM-0042-ADM',
  ContractName: 'Northgate Business Park',
  ContractTypeName: 'Comprehensive',
  LocalityID: 7,
  LocalityName: 'Northgate',
};
const hospital = {
  ContractID: 108,
  ContractCode: 'KFM-0108',
  ContractName: 'St. Anne Hospital',
  ContractTypeName: 'Labour only',
  LocalityID: 11,
  LocalityName: 'Old Town',
};
const mall = {
  ContractID: 231,
  ContractCode: 'KFM-0231-RET',
  ContractName: 'Riverside Shopping Centre, Cinema and Multi-Storey Car Park (Phases 1 to 3)',
  ContractTypeName: 'Comprehensive',
  LocalityID: 19,
  LocalityName: 'Riverside',
};

/** The office floors are alike. */
const offices: Floors = Object.fromEntries(
  Array.from({ length: 12 }, (_, index) => {
    // Starts the spot codes of the floor, so Level 4 has L4-ER-01. Tower B uses the same pattern
    // for its own Level 4, which is why a spot is looked up by building and code together.
    const floor = `L${index + 1}`;
    return [
      `Level ${index + 1}`,
      {
        [`${floor}-AH-01`]: 'Air handling room',
        [`${floor}-ER-01`]: 'Electrical riser',
        [`${floor}-DR-01`]: 'Data room',
        [`${floor}-LB-01`]: 'Lift lobby',
        [`${floor}-OF-E`]: 'Open office east',
        [`${floor}-OF-W`]: 'Open office west',
        [`${floor}-MR-01`]: 'Meeting room 1',
        [`${floor}-MR-02`]: 'Meeting room 2',
        [`${floor}-PT-01`]: 'Pantry',
        [`${floor}-WR-L`]: 'Washroom, ladies',
        [`${floor}-WR-M`]: 'Washroom, gentlemen',
        [`${floor}-ST-A`]: 'Staircase A',
      },
    ];
  }),
);

/**
 * Ids are built on BuildingID, so it has to be unique, while the order of the buildings affects
 * only the order of the list. Add a floor or spot at the end of its group: one put in front shifts
 * the ids of those behind it.
 */
const sites: Site[] = [
  {
    ...northgate,
    BuildingID: 101,
    BuildingCode: 'NBP-B',
    BuildingName: 'Tower B, Central Plant',
    BuildingLatitude: '25.276301',
    BulidingLongitude: '55.301877',
    floors: {
      'Basement 2': {
        'B2-PR-07': 'Chiller plant room, basement level 2 north',
        'B2-PR-08': 'Pump room',
        'B2-FT-01': 'Fire tank room',
      },
      'Basement 1': { 'B1-LV-01': 'Low voltage room', 'B1-GN-01': 'Generator room' },
      'Level 4': { 'L4-ER-02': 'Electrical riser' },
      Roof: { 'RF-CT-01': 'Cooling tower deck' },
    },
  },
  {
    ...northgate,
    BuildingID: 102,
    BuildingCode: 'NBP-A',
    BuildingName: 'Tower A',
    BuildingLatitude: '25.277118',
    BulidingLongitude: '55.300412',
    floors: { Ground: { 'GF-LB-01': 'Lift lobby', 'GF-RC-01': 'Reception' }, ...offices },
  },
  {
    ...hospital,
    BuildingID: 201,
    BuildingCode: 'SAH-01',
    BuildingName: 'Main Block',
    BuildingLatitude: null,
    BulidingLongitude: null,
    floors: {
      Ground: { 'ER-1': 'Emergency room', 'PH-1': 'Pharmacy' },
      'Level 2': { 'OT-3': 'Operating theatre 3', 'OT-4': 'Operating theatre 4' },
    },
  },
  {
    ...hospital,
    BuildingID: 202,
    BuildingCode: 'SAH-02',
    BuildingName: 'Laboratory and Imaging Wing, Professor Aleksander Bielak Building',
    BuildingLatitude: '25.260902',
    BulidingLongitude: '55.314017',
    floors: { 'Level 1': { 'MR-1': 'Magnetic resonance room', 'CR-1': 'Cold room for samples' } },
  },
  {
    ...mall,
    BuildingID: 301,
    BuildingCode: 'RSC-P2',
    BuildingName: 'Phase 2, Food Court and Loading Bays',
    BuildingLatitude: '25.259944',
    BulidingLongitude: '55.318106',
    floors: { Basement: { 'FP-01': 'Fire pump room' }, 'Level 1': { 'FC-KX-12': 'Food court kitchen extract, behind unit 12' } },
  },
];

/** Every spot that the company looks after. */
export const places: readonly Place[] = sites.flatMap(({ floors, ...site }) =>
  Object.entries(floors).flatMap(([FloorName, spots], floor) =>
    Object.entries(spots).map(([SpotCode, SpotName], spot) => {
      // Basement 2 is the first floor of building 101 and gets 10101; its Level 4 is the third and
      // gets 10103. The number is the position in the list and not the level. Two digits are set
      // aside for it, so ids stay unique up to 99 floors in a building and 99 spots on a floor.
      const FloorID = site.BuildingID * 100 + floor + 1;
      // The pump room, second on floor 10101, becomes 1010102. The nested floors were taken out of
      // the site above, so they don't end up in the place.
      return { ...site, FloorID, FloorName, SpotID: FloorID * 100 + spot + 1, SpotCode, SpotName };
    }),
  ),
);

/** A spot by its building's code and its own. */
export function placeOf(building: string, spot: string): Place {
  const found = places.find(({ BuildingCode, SpotCode }) => BuildingCode === building && SpotCode === spot);
  // Throws instead of returning undefined, so a mistyped code shows up at once and callers need no
  // check.
  if (!found) throw new Error(`No spot ${spot} in ${building}`);
  // This is the entry of the shared list, so copy it before changing anything, as the function
  // below does.
  return found;
}

/** A place reduced to its building, for rows without a floor. */
export const wholeBuilding = (place: Place): Place => ({
  ...place,
  FloorID: null,
  FloorName: null,
  SpotID: null,
  SpotCode: null,
  SpotName: null,
});
