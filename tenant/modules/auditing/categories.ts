import { divisions } from '../assets/data';

export type AuditCheckpoint = { id: number; name: string; mandatory: boolean };
export type AuditSubCategory = {
  id: number;
  name: string;
  category: { id: number; name: string };
  division: string;
  /** The check points that a new audit of this sub category starts with. */
  checkpoints: readonly AuditCheckpoint[];
};

/** Category, then sub category with its division and check points. A leading "*" marks a mandatory one. */
const table: Record<string, Record<string, [division: string, ...checkpoints: string[]]>> = {
  'Fire Safety': {
    'Escape Routes': [
      divisions.fire,
      '*Escape routes are free of obstacles',
      'Exit signs are lit and point the right way',
      '*Fire doors close and latch by themselves',
      'Emergency lights work on battery',
    ],
    'Fire Fighting Equipment': [
      divisions.fire,
      '*Extinguishers are in place and in date',
      'Hose reels unwind freely and do not leak',
      'Sprinkler heads have 50 cm of clear space',
    ],
  },
  'Technical Rooms': {
    'Plant Rooms': [
      divisions.hvac,
      '*Guards are fitted to all rotating parts',
      'No leaks at pumps, valves or pipe joints',
      'Log books are up to date',
      'The room is not used for storage',
    ],
    'Electrical Rooms': [
      divisions.electrical,
      '*Panels are closed and locked',
      'Insulating mats lie in front of the panels',
      'The single-line diagram on the wall matches the installation, including all changes since the last audit',
    ],
  },
  'Health and Hygiene': {
    Washrooms: [divisions.water, '*Floors are dry and clean', 'Soap and paper are stocked', 'Taps and flushes work', 'No bad smell'],
    'Water Tanks': [divisions.water, '*Tank lids are closed and locked', 'The last water test is less than six months old'],
  },
  'Contractor Performance': {
    // Without default check points: the auditor has to add some.
    'Spot Check': [divisions.hvac],
  },
};

/** Check points that belong to no sub category. */
const general = [
  'First aid kit is complete',
  'Staff wear their protective equipment',
  'Work permits are on display',
  'Waste is sorted into the right bins',
  'Lighting is sufficient for the work',
];

let lastId = 8000;
const checkpointOf = (text: string): AuditCheckpoint => ({
  id: (lastId += 1),
  name: text.replace(/^\*/, ''),
  mandatory: text.startsWith('*'),
});

export const auditSubCategories: readonly AuditSubCategory[] = Object.entries(table).flatMap(([categoryName, subCategories], index) => {
  const category = { id: 51 + index, name: categoryName };
  return Object.entries(subCategories).map(([name, [division, ...checkpoints]], position) => ({
    id: category.id * 10 + position + 1,
    name,
    category,
    division,
    checkpoints: checkpoints.map(checkpointOf),
  }));
});

/** Every check point that can be put on an audit. */
export const auditCheckpoints: readonly AuditCheckpoint[] = [
  ...auditSubCategories.flatMap(({ checkpoints }) => checkpoints),
  ...general.map(checkpointOf),
];
