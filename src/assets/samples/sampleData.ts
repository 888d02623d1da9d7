/** The fixed content of the building and spot mock-ups. */
export const site = { contract: 'Northgate Business Park', city: 'Northgate' };

/**
 * `as const` makes this a tuple, which lets the building page take the first entry without a check
 * for undefined. The names also serve as keys in the building list, so they must stay unique.
 */
export const buildings = [
  { bname: 'Tower A', sqfeet: '148000', floor: '13', spot: '146' },
  { bname: 'Tower B', sqfeet: '96500', floor: '8', spot: '72' },
  { bname: 'Conference Centre', sqfeet: '31200', floor: '3', spot: '28' },
  { bname: 'Car Park East', sqfeet: '84000', floor: '5', spot: '15' },
  { bname: 'Gatehouse', sqfeet: '1400', floor: '1', spot: '4' },
] as const;

/**
 * The id is the key of the card; 'Data room' occurs twice, so the spot could not serve as one.
 */
export const assets = [
  { id: 1, bname: 'Split unit 1', floor: 'Ground', spot: 'Reception' },
  { id: 2, bname: 'Split unit 2', floor: 'Level 1', spot: 'Data room' },
  { id: 3, bname: 'Split unit 3', floor: 'Level 2', spot: 'Pantry' },
  { id: 4, bname: 'Split unit 4', floor: 'Level 3', spot: 'Lift lobby' },
  { id: 5, bname: 'Split unit 5', floor: 'Level 4', spot: 'Data room' },
];

/**
 * Ground has id 1, so a level gets its number plus one: Level 4 is id 5. The figures agree with
 * Tower A and its 13 floors: 12400 + 12 × 11300 = 148000 sq.ft and 2 + 12 × 12 = 146 spots,
 * although just four levels are listed.
 */
export const floors = [
  { id: 1, bname: 'Ground', sqfeet: 12400, spot: 2 },
  ...[1, 2, 3, 4].map((level) => ({ id: level + 1, bname: `Level ${level}`, sqfeet: 11300, spot: 12 })),
];

export const spots = [
  { id: 1, bname: 'Reception', floor: 'Ground', spot: 'GF-RC-01', addinfo: 'Marble flooring' },
  { id: 2, bname: 'Data room', floor: 'Level 1', spot: 'L1-DR-01', addinfo: 'Raised flooring' },
  { id: 3, bname: 'Pantry', floor: 'Level 2', spot: 'L2-PT-01', addinfo: 'Tiled flooring' },
  { id: 4, bname: 'Lift lobby', floor: 'Level 3', spot: 'L3-LB-01', addinfo: 'Granite flooring' },
  { id: 5, bname: 'Meeting room 1', floor: 'Level 4', spot: 'L4-MR-01', addinfo: 'Carpet flooring' },
];

/**
 * The index gives the numbers BDM/26/001201 to BDM/26/001204 and the tags NBP-SU-001 to
 * NBP-SU-004. The prefixes are fixed text, so a tenth order would get one digit more than the
 * others.
 */
export const workOrders = ['Open', 'Open', 'Closed', 'Closed'].map((status, index) => ({
  wono: `BDM/26/00120${index + 1}`,
  division: 'HVAC',
  date: '14-01-2026',
  assetno: `NBP-SU-00${index + 1}`,
  building: 'Tower A, 1 Park Road',
  contract: site.contract,
  status,
}));

export const categories = ['Division', 'Building', 'Location', 'Contract'].map((title, index) => ({ id: index + 1, title }));
