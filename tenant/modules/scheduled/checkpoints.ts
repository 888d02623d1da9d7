/** A check of a schedule: whether it is mandatory, the range of its reading, and the smaller checks it consists of. */
export type Checkpoint = { name: string; mandatory?: true; range?: [min: number, max: number]; parts?: readonly Checkpoint[] };

/** By the kind of asset. */
export const preventiveCheckpoints = {
  air: [
    {
      name: 'Check belt tension and alignment',
      mandatory: true,
      parts: [{ name: 'Belt deflection at mid span, mm', range: [8, 14] }, { name: 'Pulleys in line and free of wear' }],
    },
    { name: 'Clean the filters, replace torn ones' },
    { name: 'Measure supply air temperature, °C', mandatory: true, range: [12, 16] },
    { name: 'Clear the drain pan and its trap' },
    { name: 'Grease the fan bearings' },
    { name: 'Measure motor current, A', range: [6, 11] },
    { name: 'Check that the dampers and their actuators travel freely from fully closed to fully open, and tighten the linkages' },
    { name: 'Close all panels and restore the unit to automatic' },
  ],
  pump: [
    { name: 'Check the mechanical seal for leaks', mandatory: true },
    { name: 'Read discharge pressure, bar', mandatory: true, range: [3, 5.5] },
    {
      name: 'Measure motor current',
      parts: [
        { name: 'Phase L1, A', range: [18, 26] },
        { name: 'Phase L2, A', range: [18, 26] },
        { name: 'Phase L3, A', range: [18, 26] },
      ],
    },
    { name: 'Check coupling alignment' },
    { name: 'Clean the suction strainer' },
    { name: 'Tighten the foundation bolts' },
  ],
  panel: [
    { name: 'Scan the terminations for hot spots, °C', mandatory: true, range: [20, 60] },
    { name: 'Measure line voltage, V', mandatory: true, range: [380, 415] },
    { name: 'Test the indicator lamps' },
    { name: 'Check the earth connection' },
    { name: 'Remove dust from the enclosure' },
  ],
  lift: [
    { name: 'Test the alarm and the intercom', mandatory: true },
    { name: 'Check levelling at each floor, mm', mandatory: true, range: [0, 10] },
    { name: 'Clean the door sills and tracks' },
    { name: 'Inspect the ropes and the sheave' },
  ],
  tank: [
    { name: 'Test the float valve', mandatory: true },
    { name: 'Read system pressure, bar', range: [2.5, 4] },
    { name: 'Check the pipework for leaks' },
  ],
} satisfies Record<string, readonly Checkpoint[]>;

/**
 * The checks of house-keeping work orders, whatever the spot. The place in the list counts:
 * `createLines` derives the line id and the checkpoint id from it, so the dilution check, at index
 * 2, gets checkpoint 7002, and inserting a check above it shifts the ids of those below. A long
 * checklist repeats the list up to 1000 lines: index 7 becomes 'Zone 2: Put out the wet floor
 * signs', and index 999 'Zone 143: Mop the hard floors'. A check without `mandatory` becomes
 * false, and one without `range` gets null limits.
 */
export const cleaningCheckpoints: readonly Checkpoint[] = [
  { name: 'Put out the wet floor signs', mandatory: true },
  { name: 'Empty the bins and replace the liners' },
  { name: 'Disinfectant dilution, ml per litre', mandatory: true, range: [10, 20] },
  { name: 'Wipe handles, switches and hand rails' },
  { name: 'Vacuum the carpets and entrance mats' },
  { name: 'Mop the hard floors' },
  { name: 'Clean the glass doors and partitions up to hand height, and report any cracks or loose fittings' },
];

/** By service type code. */
export const serviceCheckpoints: Record<string, readonly Checkpoint[]> = {
  'SRV-PEST': [
    { name: 'Inspect and refill the bait stations', mandatory: true },
    { name: 'Replace the glue boards' },
    { name: 'Insects counted on the monitors', mandatory: true, range: [0, 5] },
    { name: 'Treat drains and skirting' },
    { name: 'Note gaps that need sealing' },
  ],
  'SRV-TANK': [
    { name: 'Isolate and drain the tank', mandatory: true },
    { name: 'Scrub the walls and the floor' },
    { name: 'Free chlorine after refilling, mg/l', mandatory: true, range: [0.2, 0.5] },
    { name: 'Lock the access cover' },
  ],
  'SRV-EXT': [
    { name: 'Read the gauge, bar', mandatory: true, range: [12, 15] },
    { name: 'Check pin, seal and hose' },
    { name: 'Sign the service tag', mandatory: true },
  ],
};

/**
 * Plain texts without ids. The checklists module wraps each one in a row under
 * PPMHealthSafetyName, once at load, and answers the same rows for every preventive work order.
 * The kind of asset plays no part, so a rule added here also shows up for lifts and tanks and has
 * to make sense there.
 */
export const safetyRules = [
  'Isolate, lock and tag the supply before opening any panel',
  'Wear safety shoes, gloves and eye protection',
  'Wait until all rotating parts have stopped',
  'Do not work alone in a confined space',
];

/**
 * Unlike the safety rules, these objects are answered as they stand, so their keys are the column
 * names of the answer and renaming one changes what callers receive. Each row carries its own
 * GroupName; a second step in the same phase needs the group's text repeated exactly.
 */
export const procedures = [
  { GroupName: 'Before the work', SOPName: 'Inform the control room and sign the permit' },
  { GroupName: 'During the work', SOPName: 'Record every reading as found, before adjusting' },
  { GroupName: 'After the work', SOPName: 'Refit all guards and run the equipment for ten minutes' },
];
