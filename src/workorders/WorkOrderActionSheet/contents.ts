import type { Glyph } from '@/shell/widgets/Icon';

import type { Mode } from './sheetMode';

export type PlaceKind = 'building' | 'spot';
export type LinkName = 'SLA Details' | 'Asset History' | 'Attachments';

/** A label and its column. `ifGiven` hides the line when the value is missing. */
export type Line = { label: string; column?: string; ifGiven?: true; pictures?: PlaceKind };
type FieldLine = { title: string; column: string; icon: Glyph };

type Contents = {
  heading: Line;
  number: Line;
  details: readonly Line[];
  complainer?: Line;
  nature?: Line;
  hasPicture?: true;
  fields: readonly FieldLine[];
  /** Added when the complaint is about an asset. */
  assetFields?: readonly FieldLine[];
  remarks?: readonly Line[];
  links?: readonly LinkName[];
};

const open: Line = { label: 'Status : Open' };
const contractCode: Line = { label: 'Contract Code : ', column: 'ContractCode' };
const contract: Line = { label: 'Contract : ', column: 'ContractName' };
const contractType: Line = { label: 'Contract Type : ', column: 'ContractTypeName' };
const location: Line = { label: 'Location : ', column: 'LocalityName' };
const place: readonly Line[] = [
  { label: 'Building : ', column: 'BuildingName', ifGiven: true, pictures: 'building' },
  { label: 'Floor : ', column: 'FloorName', ifGiven: true },
  { label: 'Spot : ', column: 'SpotName', ifGiven: true, pictures: 'spot' },
  { label: 'Frequency : ', column: 'FrequencyName', ifGiven: true },
];

const date = (column: string): FieldLine => ({ title: 'Date ', column, icon: { name: 'calendar-blank-outline' } });
const division: FieldLine = { title: 'Division ', column: 'DivisionName', icon: { name: 'select' } };
const discipline: FieldLine = { title: 'Discipline ', column: 'DisciplineName', icon: { name: 'shape-outline' } };
const assetTag: FieldLine = { title: 'Asset Tag No', column: 'AssetTagNo', icon: { name: 'barcode' } };
const assetName: FieldLine = { title: 'Asset Name', column: 'EquipmentName', icon: { name: 'tag-outline' } };
const frequency = (title: string): FieldLine => ({ title, column: 'FrequencyName', icon: { name: 'calendar-sync-outline' } });

/** House keeping and service based differ in two columns alone. */
const scheduled = (numberColumn: string, dateColumn: string): Contents => ({
  heading: open,
  number: { label: 'W.O No : ', column: numberColumn },
  details: [
    { label: '', column: 'ContractName' },
    location,
    { label: 'ServiceType : ', column: 'ServiceTypeName' },
    { label: 'Division : ', column: 'DivisionName' },
    { label: 'Discipline : ', column: 'DisciplineName' },
    { label: 'Frequency : ', column: 'FrequencyName' },
  ],
  hasPicture: true,
  fields: [date(dateColumn), division, discipline, frequency('Frequency ')],
});

/** What the sheet shows in each mode, in its order. */
export const contents: Record<Mode, Contents> = {
  breakdown: {
    heading: { label: 'Attend by ', column: 'SLACCMStartDateTime' },
    number: { label: 'Ticket No : ', column: 'ComplaintNo' },
    details: [contractCode, contract, contractType, location, ...place],
    complainer: { label: 'Complainer : ', column: 'ComplainerName' },
    nature: { label: 'Nature of Complaint : ', column: 'ComplaintNatureName' },
    fields: [
      { title: 'Complaint Type ', column: 'CCMComplaintTypeName', icon: { name: 'shape-outline' } },
      date('ComplainedDateTime'),
      { ...division, title: ' Division ' },
      { title: 'Service Type', column: 'ServiceTypeName', icon: { name: 'wrench-outline' } },
    ],
    assetFields: [assetName, assetTag],
    remarks: [
      { label: 'Description : ', column: 'RequestDetailsDesc' },
      { label: 'Reassigned Remarks : ', column: 'ReAssignRemarks' },
    ],
    links: ['SLA Details', 'Asset History', 'Attachments'],
  },
  preventive: {
    heading: open,
    number: { label: 'W.O No : ', column: 'WorkOrder' },
    details: [contractCode, contract, contractType, location, ...place],
    hasPicture: true,
    fields: [
      assetTag,
      assetName,
      { title: 'Equipment Ref No', column: 'EquipmentRefNo', icon: { name: 'pound' } },
      date('WoDateTime'),
      division,
      discipline,
    ],
    links: ['Asset History'],
  },
  audit: {
    heading: open,
    number: { label: 'W.O No : ', column: 'RMComplaintNo' },
    details: [
      contractCode,
      contract,
      location,
      ...place,
      { label: 'Audit Category : ', column: 'CategoryName' },
      { label: 'Audit Sub Category : ', column: 'SubCategoryName' },
    ],
    hasPicture: true,
    fields: [
      { title: 'Date and Time ', column: 'RMComplainedDateTime', icon: { name: 'calendar-blank-outline' } },
      frequency('Frequency Name '),
      division,
    ],
  },
  houseKeeping: scheduled('SSCreWorkOrder', 'SSCreWoDateTime'),
  serviceBased: scheduled('SBCreWorkOrder', 'SBCreWoDateTime'),
};
