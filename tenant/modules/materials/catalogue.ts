/*
 * Builds one fixed list of materials when the module loads and answers the stock queries from it.
 * Each size of a family becomes a row with the locations that hold it; its id, stock and locations
 * follow from its index in the list. The list queries filter the rows by stock, then search them
 * by name, then cut out a page. Material requests look up their materials in the same list.
 */
import { rows } from '../../answers';
import { BadRequest, type Module, type Query } from '../../module';
import { perOrganisation } from '../../organisation';
import { like, paged } from '../../select';

const units = { 1: 'Nos', 2: 'Metre', 3: 'Kg', 4: 'Litre' } as const;

/**
 * The order counts, because ids are given to the first size of each family, then to the second
 * sizes, and so on. V-belt A-38 is 8001 and, fifteen families later, V-belt A-42 is 8016. A new
 * family or size shifts the ids of the materials behind it.
 */
const families: readonly [prefix: string, name: string, unit: keyof typeof units, sizes: readonly string[]][] = [
  ['BLT', 'V-belt', 1, ['A-38', 'A-42', 'A-48', 'B-52', 'B-60', 'B-68', 'B-75', 'SPA 1250', 'SPA 1400', 'SPB 2000']],
  ['FLT', 'Panel filter G4', 1, ['287 x 592', '490 x 592', '592 x 592', '395 x 495', '495 x 495', '495 x 620']],
  ['BRG', 'Ball bearing', 1, ['6201', '6202', '6203', '6204', '6205', '6206', '6207', '6208', '6305', '6306', '6307', '6308']],
  ['SEL', 'Mechanical seal', 1, ['12 mm', '16 mm', '18 mm', '22 mm', '25 mm', '28 mm', '32 mm', '38 mm']],
  ['MCB', 'Circuit breaker', 1, ['6 A', '10 A', '16 A', '20 A', '25 A', '32 A', '40 A', '63 A']],
  ['CBL', 'Copper cable, 3 core', 2, ['1.5 mm2', '2.5 mm2', '4 mm2', '6 mm2', '10 mm2', '16 mm2']],
  ['LMP', 'LED tube', 1, ['600 mm 3000 K', '600 mm 4000 K', '1200 mm 3000 K', '1200 mm 4000 K', '1500 mm 4000 K', '1500 mm 6500 K']],
  ['VLV', 'Brass ball valve', 1, ['DN15', 'DN20', 'DN25', 'DN32', 'DN40', 'DN50']],
  ['PIP', 'PPR pipe', 2, ['20 mm', '25 mm', '32 mm', '40 mm', '50 mm', '63 mm']],
  ['CAP', 'Run capacitor', 1, ['2.5 uF', '4 uF', '6 uF', '10 uF', '25 uF', '35 uF', '45 uF', '60 uF']],
  ['CON', 'Contactor, 3 pole', 1, ['9 A', '12 A', '18 A', '25 A', '32 A', '40 A', '65 A']],
  ['GAS', 'Refrigerant', 3, ['R32', 'R134a', 'R407C', 'R410A']],
  ['OIL', 'Compressor oil', 4, ['POE 32', 'POE 46', 'POE 68', 'POE 100']],
  ['GSK', 'Flange gasket', 1, ['DN50', 'DN65', 'DN80', 'DN100', 'DN125', 'DN150', 'DN200']],
  ['DET', 'Addressable optical smoke and heat detector with isolator base', 1, ['white', 'black']],
];

/**
 * Needs at least three entries, since a material with three locations takes three neighbours from
 * this list and would otherwise repeat one.
 */
const shelves = ['Main store, rack A', 'Main store, rack C', 'Tower A plant room', 'Service van 3'];

/** The catalogue takes the families in turn. A material lies in one location, in three, or is not booked to any. */
export const materials = families
  .flatMap(([prefix, name, unit, sizes]) => sizes.map((size, turn) => ({ prefix, name: `${name} ${size}`, unit, turn })))
  .sort((one, other) => one.turn - other.turn)
  .map(({ prefix, name, unit, turn }, index) => {
    const inStock = index % 5 !== 4;
    // Index 0 gets three locations, 1 gets one, and 2 gets none although it is in stock. Index 4
    // is out of stock, so it gets none either.
    const count = inStock ? ([3, 1, 0][index % 3] ?? 0) : 0;
    const locations = Array.from({ length: count }, (_, place) => ({
      StorageLocation: shelves[(index + place) % shelves.length] as string,
      CurrentStock: 2 + ((index * 7 + place * 5) % 23),
    }));
    // Index 0 holds 2, 7 and 12, so 21 in all. Without locations the sum is 0, and a material in
    // stock falls back to 4 to 12 pieces, such as 6 for index 2.
    const booked = locations.reduce((sum, { CurrentStock }) => sum + CurrentStock, 0);
    return {
      locations,
      row: {
        MaterialIDPK: 8001 + index,
        MaterialCode: `${prefix}-${String(turn + 1).padStart(3, '0')}`,
        MaterialName: name,
        CurrentStock: inStock ? booked || 4 + (index % 9) : 0,
        StorageLocation: inStock ? (locations[0]?.StorageLocation ?? 'Main store') : null,
        StockStatus: inStock ? 'Available' : 'Not Available',
        MATUOMID: unit,
      },
    };
  });

/**
 * Compares as text, so 8001 and "8001" find the same material. An unknown id gives undefined,
 * which callers have to handle.
 */
export const findMaterial = (id: unknown) => materials.find(({ row }) => String(row.MaterialIDPK) === String(id));

/** How the service behaves where services differ. Tests change it. */
export const catalogueSettings = perOrganisation(() => ({ listsEachStore: false }));

/**
 * The location's own name and stock replace the first location and the total, so material 8001
 * gives three rows. A material without locations keeps its single row.
 */
const rowsByStore = materials.flatMap(({ row, locations }) =>
  locations.length > 0 ? locations.map((one) => ({ ...row, ...one })) : [row],
);

const stockList =
  (keep: (stock: number) => boolean): Query =>
  ({ p2, p6, page, size }, { organisation }) => {
    if (p2 !== null || typeof p6 !== 'string') throw new BadRequest('The catalogue takes a search text in p6, and no p2');
    const listed = catalogueSettings(organisation).listsEachStore ? rowsByStore : materials.map(({ row }) => row);
    const all = listed.filter(({ CurrentStock }) => keep(CurrentStock));
    return paged(like(all, p6, ['MaterialName']), { page, size });
  };

/** The stock catalogue, and the materials that a preventive schedule plans for. */
export const materialCatalogue: Module = {
  queries: {
    ALLSTOCK: stockList(() => true),
    WITHSTOCK: stockList((stock) => stock > 0),
    WITHOUTSTOCK: stockList((stock) => stock === 0),
    MATSTORESTOCK: ({ p1, p2 }) => {
      const material = findMaterial(p1);
      if (!material || p2 !== '') throw new BadRequest('MATSTORESTOCK takes a material and an empty p2');
      // The id leaves under the name MaterialID here. A material without locations gives an empty
      // list, even when it is in stock.
      const { MaterialIDPK, ...row } = material.row;
      return rows(material.locations.map((location) => ({ ...row, ...location, MaterialID: MaterialIDPK })));
    },
    SLAPMMATERIAL: ({ p1, page, size }) => {
      // Schedule 13 starts at index 2 and so plans materials 8003 to 8005, in quantities 1, 2 and
      // 3.
      const id = Number(p1);
      // Every fifth schedule needs no materials.
      const planned = id % 5 === 0 ? [] : materials.slice(id % 11, (id % 11) + 3);
      const lines = planned.map(({ row: { MaterialCode, MaterialName, MATUOMID } }, turn) => ({
        MaterialCode,
        MaterialName,
        Quantity: turn + 1,
        UOM: units[MATUOMID],
      }));
      return paged(lines, { page, size });
    },
  },
};
