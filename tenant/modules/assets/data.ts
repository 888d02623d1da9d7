/*
 * Turns a compact text table into the initial asset register when the module is loaded. Each line
 * is split into cells, joined with the place found for its building and spot and with the division
 * and drawing of its kind, then completed with generated serial numbers and dates. Make and model
 * ids are computed from positions in the list of makes, and the pick lists for corrections use the
 * same two functions, so the ids agree.
 */
import { placeOf, type Place } from '../places/data';

/** A registered asset. The service sends some barcodes as numbers. */
export type Asset = Place & {
  AssetIDPK: number;
  /**
   * Turn it into a string before comparing or drawing it, as the labels do: asset 503 holds the
   * number 2007781200306, while the other assets of the table hold text.
   */
  AssetBarcode: string | number;
  /**
   * The key that assetOf looks up. It can differ from the barcode: asset 514 has the tag
   * NBP-AHU-014 and the barcode 7781200341.
   */
  AssetTagNo: string;
  EquipmentName: string;
  DivisionName: string;
  DisciplineName: string;
  PriorityName: string;
  ConditionName: string;
  /**
   * 'Scrapped' has consequences elsewhere: such an asset has an empty history, and assetEditing
   * refuses to correct it.
   */
  StatusName: string;
  SerialNo: string | null;
  MakeID: number;
  MakeName: string;
  ModelID: number;
  ModelName: string;
  /**
   * Text in the form dd-MM-yyyy, or null when there is no date; corrections arrive as yyyy-MM-dd
   * HH:mm:ss and are converted.
   */
  MFDate: string | null;
  HydrantDate: string | null;
  AssetLatitude: string | null;
  AssetLongitude: string | null;
  /** The asset that this one is a part of. */
  main: number | null;
  drawing: Drawing;
  /** Added in the app. */
  isNew?: true;
};

export type Drawing = 'pump' | 'air' | 'panel' | 'lift' | 'tank';

/** Makes and their models. A make's id is its 1-based index. */
export const makes: Record<string, readonly string[]> = {
  Aldervent: ['AV 120', 'AV 240 HE', 'AV 400'],
  'Brackwater Pumps': ['BW 65-200', 'BW 80-250', 'BW 100-315'],
  Calidor: ['Rooftop 30', 'Rooftop 45'],
  Dunmore: ['Panel 400', 'Panel 630'],
  'Ekholm Lifts': ['Ascent 8', 'Ascent 13', 'Ascent 21 Goods'],
  Fennerby: ['Tower 250', 'Tower 500'],
  Grauwerk: ['Diesel 500', 'Diesel 1000'],
  Hollin: ['Fan coil 3', 'Dryer 2'],
  Isbrand: ['Screw 1200', 'Screw 1800'],
  Jarrowgate: ['Fire set 750', 'Fire set 1500'],
  'Kestrup Controls': ['Zone 4', 'Zone 16'],
  Lindenau: ['Cold room 20'],
  Morvane: ['Heat pump 14'],
};

export const divisions = {
  hvac: 'HVAC',
  electrical: 'Electrical',
  fire: 'Fire and Safety',
  lifts: 'Vertical Transport',
  water: 'Plumbing',
};

/**
 * Keyed by the fifth column of the table. A kind missing here would still compile, since the
 * lookup in the register asserts that it exists, but its assets would lack division, discipline
 * and drawing.
 */
const kinds: Record<string, Pick<Asset, 'DivisionName' | 'DisciplineName' | 'drawing'>> = {
  chilledWater: { DivisionName: divisions.hvac, DisciplineName: 'Mechanical', drawing: 'pump' },
  air: { DivisionName: divisions.hvac, DisciplineName: 'Mechanical', drawing: 'air' },
  power: { DivisionName: divisions.electrical, DisciplineName: 'Electrical', drawing: 'panel' },
  fire: { DivisionName: divisions.fire, DisciplineName: 'Fire and Safety', drawing: 'pump' },
  lift: { DivisionName: divisions.lifts, DisciplineName: 'Electrical', drawing: 'lift' },
  water: { DivisionName: divisions.water, DisciplineName: 'Public Health', drawing: 'tank' },
};

// id, barcode, tag, name, kind, priority, building, spot, make, model, and the asset that it is a part of
const table = `
501 | NBP-CHWP-002  | NBP-CHWP-002 | Chilled water pump 2                         | chilledWater | High   | NBP-B  | B2-PR-07 | Brackwater Pumps | BW 100-315    | 502
502 | NBP-CH-001    | NBP-CH-001   | Water-cooled screw chiller 1, 1200 kW        | air          | High   | NBP-B  | B2-PR-07 | Isbrand          | Screw 1200    |
503 | 2007781200306 | NBP-DB-0402  | Distribution board L4 east                   | power        | Medium | NBP-B  | L4-ER-02 | Dunmore          | Panel 400     | 520
504 | NBP-LIFT-03   | NBP-LIFT-03  | Passenger lift 3                             | lift         | High   | NBP-A  | GF-LB-01 | Ekholm Lifts     | Ascent 13     |
505 | NBP-HD-1107   | NBP-HD-1107  | Hand dryer                                   | water        | Low    | NBP-A  | L11-WR-M | Hollin           | Dryer 2       |
506 | SAH-AHU-OT3   | SAH-AHU-OT3  | Air handling unit, theatre 3                 | air          | High   | SAH-01 | OT-3     | Aldervent        | AV 400        |
507 | RSC-EF-12     | RSC-EF-12    | Kitchen extract fan 12                       | air          | Medium | RSC-P2 | FC-KX-12 | Aldervent        | AV 120        |
508 | RSC-FP-01     | RSC-FP-01    | Diesel fire pump                             | fire         | High   | RSC-P2 | FP-01    | Jarrowgate       | Fire set 1500 |
510 | NBP-CHWP-001  | NBP-CHWP-001 | Chilled water pump 1                         | chilledWater | High   | NBP-B  | B2-PR-07 | Brackwater Pumps | BW 100-315    | 502
511 | NBP-CHWP-003  | NBP-CHWP-003 | Chilled water pump 3, standby                | chilledWater | Medium | NBP-B  | B2-PR-07 | Brackwater Pumps | BW 80-250     | 502
512 | NBP-CHWP-004  | NBP-CHWP-004 | Chilled water pump 4                         | chilledWater | Low    | NBP-B  | B2-PR-07 | Brackwater Pumps | BW 65-200     | 502
513 | NBP-CT-001    | NBP-CT-001   | Cooling tower 1                              | air          | High   | NBP-B  | RF-CT-01 | Fennerby         | Tower 500     | 502
514 | 7781200341    | NBP-AHU-014  | Air handling unit 14                         | air          | Medium | NBP-A  | L4-AH-01 | Aldervent        | AV 240 HE     | 502
515 | 7781200342    | NBP-AHU-015  | Air handling unit 15                         | air          | Medium | NBP-A  | L5-AH-01 | Aldervent        | AV 240 HE     | 502
516 | 7781200343    | NBP-FCU-0412 | Fan coil unit, meeting room 1                | air          | Low    | NBP-A  | L4-MR-01 | Hollin           | Fan coil 3    | 514
520 | 7781200401    | NBP-LVP-001  | Main low voltage panel                       | power        | High   | NBP-B  | B1-LV-01 | Dunmore          | Panel 630     |
521 | 7781200402    | NBP-GEN-001  | Emergency generator                          | power        | High   | NBP-B  | B1-GN-01 | Grauwerk         | Diesel 1000   |
530 | 7781200501    | NBP-FP-001   | Electric fire pump                           | fire         | High   | NBP-B  | B2-FT-01 | Jarrowgate       | Fire set 1500 |
531 | 7781200502    | NBP-JP-001   | Jockey pump                                  | fire         | High   | NBP-B  | B2-FT-01 | Jarrowgate       | Fire set 750  | 530
550 | 7781200601    | NBP-BP-001   | Booster pump set                             | water        | Medium | NBP-B  | B2-PR-08 | Brackwater Pumps | BW 65-200     |
602 | 7781300102    | SAH-CR-001   | Cold room for samples                        | air          | High   | SAH-02 | CR-1     | Lindenau         | Cold room 20  |
603 | 7781300103    | SAH-UPS-002  | Uninterruptible power supply, emergency room | power        | High   | SAH-01 | ER-1     | Dunmore          | Panel 400     |
`;

/** Overrides for individual assets. */
const peculiar: Record<string, Partial<Asset>> = {
  // The service stores this code as a number.
  503: { AssetBarcode: 2007781200306 },
  505: { SerialNo: null, MFDate: null },
  508: { HydrantDate: '14-02-2019' },
  512: { ConditionName: 'Beyond repair', StatusName: 'Scrapped' },
  530: { HydrantDate: '03-11-2021' },
  603: { SerialNo: null },
};

/**
 * Keys keep the order in which they are written, and the ids come from that order. A make inserted
 * in the middle would shift the ids of those after it, so a new one belongs at the end. This line
 * has to stand above the register, which calls makeId while the module loads.
 */
const makeNames = Object.keys(makes);
/**
 * An unknown make gives 0, because indexOf returns -1; real ids start at 1.
 */
export const makeId = (make: string) => makeNames.indexOf(make) + 1;
/**
 * Brackwater Pumps is make 2 and BW 100-315 its third model, so the id is 2 * 100 + 2 + 1 = 203.
 * An unknown model of that make gives 200. Ids stay distinct as long as a make has fewer than 100
 * models.
 */
export const modelId = (make: string, model: string) => makeId(make) * 100 + (makes[make] ?? []).indexOf(model) + 1;

/** The initial asset register, shared by work orders, histories and labels. */
export const register: readonly Asset[] = table
  .trim()
  .split('\n')
  .map((line) => {
    // Cells are taken by position, so a name must not contain the separator. The first six are
    // named here, and the last five stay in where.
    const [id = '', AssetBarcode = '', AssetTagNo = '', EquipmentName = '', kind = '', PriorityName = '', ...where] = line
      .split('|')
      .map((cell) => cell.trim());
    // A line that ends in the separator gives an empty last cell, which becomes null in main
    // below; a line that ends in 502 gives the number 502.
    const [building = '', spot = '', make = '', model = '', main] = where;
    const place = placeOf(building, spot);
    const AssetIDPK = Number(id);
    // The order of the spreads matters: peculiar comes last and can replace generated values, so
    // 512 ends up 'Scrapped' instead of 'Active'. For asset 501 the serial number is BR followed
    // by 501 * 7919 = 3967419, and the date is 07-05-2013, from the remainders 6, 4 and 1. The
    // divisors 9 and 7 keep day and month to one digit, so the fixed leading zero fits.
    return {
      ...place,
      ...kinds[kind]!,
      AssetIDPK,
      AssetBarcode,
      AssetTagNo,
      EquipmentName,
      PriorityName,
      ConditionName: 'Good',
      StatusName: 'Active',
      SerialNo: `${make.slice(0, 2).toUpperCase()}${AssetIDPK * 7919}`,
      MakeID: makeId(make),
      MakeName: make,
      ModelID: modelId(make, model),
      ModelName: model,
      MFDate: `0${(AssetIDPK % 9) + 1}-0${(AssetIDPK % 7) + 1}-${2012 + (AssetIDPK % 10)}`,
      HydrantDate: null,
      AssetLatitude: place.BuildingLatitude,
      AssetLongitude: place.BulidingLongitude,
      main: main ? Number(main) : null,
      ...peculiar[id],
    };
  });

/** An asset of the register by its tag number. */
export function assetOf(tag: string): Asset {
  const found = register.find(({ AssetTagNo }) => AssetTagNo === tag);
  // Callers need no check for a missing asset, as a wrong tag stops here with an error.
  if (!found) throw new Error(`No asset ${tag}`);
  return found;
}

/** The asset and location columns of a work-order row. */
export const assetColumns = ({ main: _main, drawing: _drawing, AssetIDPK, ...asset }: Asset) => ({ ...asset, AssetID: AssetIDPK });

/**
 * The index counts from 0 and the file name from 1: picturePath(501, 0) gives
 * pictures/asset-501-1.svg.
 */
export const picturePath = (id: number, index: number) => `pictures/asset-${id}-${index + 1}.svg`;
