/*
 * Keeps what differs between the two kinds of closed work order in one table: column names, card
 * rows, requests and whether contact details are asked for. The list, card, details and feedback
 * pages look up their module here. `idOf` and `numberOf` read a row through the same table, so
 * callers need not know the column.
 */
import { formSelect, type Answer } from '@/shell/service';
import { sameId } from '@/shell/store/compare';
import type { Value } from '@/shell/store/records';
import type { AcknowledgeWorkOrderRow, ClosedModule } from '@/shell/store/rows/acknowledgement';
import type { EmployeeRow } from '@/shell/store/rows/materials';
import type { CardRow } from '@/workorders/lists/definition';

/**
 * Columns are typed as plain strings, so the compiler does not catch a misspelt one: it reads as a
 * missing value.
 */
type Definition = {
  /** Names the module in the acknowledgement request. */
  code: '1' | '2';
  /**
   * Must be unique within a list, as it serves as the list key and as the mark of a selected row.
   */
  idColumn: string;
  numberColumn: string;
  cardRows: readonly CardRow[];
  startColumn: string;
  endColumn: string;
  technicianDetails: readonly (readonly [label: string, column: string])[];
  LoadAssistedEmployees(row: AcknowledgeWorkOrderRow): Promise<Answer<EmployeeRow>>;
  /** The form under which the work order's pictures are listed. */
  mediaForm(row: AcknowledgeWorkOrderRow): Value;
  /** The occupant can add a name, e-mail and number. */
  asksContact: boolean;
};

/**
 * Shared by both modules. `ClosedCard` trims the titles only for the spoken label.
 */
const contract: CardRow = { icon: { name: 'file-outline' }, title: ' Contract', column: 'ContractName' };
const building: CardRow = { icon: { name: 'office-building-outline' }, title: ' Building', column: 'BuildingName' };
const division: CardRow = { icon: { name: 'sitemap-outline' }, title: 'Division', column: 'DivisionName' };

export const closedModules: Record<ClosedModule, Definition> = {
  BDM: {
    code: '1',
    idColumn: 'ComplaintIDPK',
    numberColumn: 'ComplaintNo',
    cardRows: [
      contract,
      building,
      { icon: { name: 'map-marker-outline' }, title: 'Spot Name', column: 'SpotName' },
      division,
      { icon: { name: 'clock-outline' }, title: 'Attend By', column: 'AttendByTime' },
      { icon: { name: 'flag-outline' }, title: 'Priority', column: 'PriorityName' },
    ],
    startColumn: 'CCMStartTime',
    endColumn: 'CCMEndTime',
    technicianDetails: [
      ['Name', 'AnalyzeTechnicianName'],
      ['Observation', 'Observation'],
      ['Remarks', 'CCMEmpRemarks'],
      ['RootCause', 'RootCause'],
    ],
    // A `ModFormID` of 701 sends '2' as `p10`, another one sends '1'. An empty or zero id goes out
    // as null. The details page asks for no second page, hence the large size.
    LoadAssistedEmployees: ({ ModFormID, ComplaintIDPK }) =>
      formSelect(297, 'CCMEmployeeID', { p10: sameId(ModFormID, 701) ? '2' : '1', p21: ComplaintIDPK || null, p22: '1' }, { size: 1000 }),
    // Taken from the row here, whereas `PPM` has one fixed form.
    mediaForm: ({ ModFormID }) => ModFormID ?? null,
    asksContact: false,
  },
  PPM: {
    code: '2',
    idColumn: 'PPMCreationAssetIDPK',
    numberColumn: 'WorkOrder',
    cardRows: [
      contract,
      building,
      division,
      { icon: { name: 'tag-outline' }, title: 'Asset Tag No.', column: 'AssetTagNo' },
      { icon: { name: 'pound' }, title: 'Equipment RefNo.', column: 'EquipmentRefNo' },
      { icon: { name: 'timer-outline' }, title: 'Maintenance Duration', column: 'ManHour' },
    ],
    startColumn: 'StartDate',
    endColumn: 'EndDate',
    technicianDetails: [
      ['Name', 'PMTechName'],
      ['Remarks', 'TechRemarks'],
    ],
    // A missing id is sent as '0' here, not as null.
    LoadAssistedEmployees: ({ PPMCreationAssetIDPK }) =>
      formSelect(473, 'PPMEMPLOYEEDETID', { p13: PPMCreationAssetIDPK || '0' }, { size: 1000 }),
    mediaForm: () => 784,
    asksContact: true,
  },
};

/**
 * Text makes 15 and '15' the same entry in a set of ids. A row without an id gives an empty text,
 * so two such rows could not be told apart.
 */
export const idOf = (module: ClosedModule, row: AcknowledgeWorkOrderRow): string => String(row[closedModules[module].idColumn] ?? '');
export const numberOf = (module: ClosedModule, row: AcknowledgeWorkOrderRow): string =>
  String(row[closedModules[module].numberColumn] ?? '');
