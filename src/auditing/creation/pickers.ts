/*
 * Describes the pickers of a new audit as data, so that code which opens a picker, reads a choice
 * or loads rows can look things up by key instead of treating each picker apart. An entry links
 * the store fields of its rows and its choice with the columns that hold id and name. Dependencies
 * run two ways and are kept separately: needs blocks a picker from opening, while empties clears
 * choices once it may open.
 */
import type { Field } from '@/shell/store/reducer';

/**
 * A key added here needs an entry in pickers as well, because the Record type there demands one
 * for every key.
 */
export type PickerKey = 'priority' | 'contract' | 'division' | 'category' | 'subCategory' | 'location' | 'building' | 'floor' | 'spot';

type Picker = {
  /**
   * Some labels start with a space, so text built from them has to trim first: ' Audit Category'
   * becomes 'Please Select Audit Category'.
   */
  label: string;
  placeholder: string;
  /** The store fields of the list's rows and of the chosen row. */
  listField: Exclude<Extract<Field, `CreateAudit${string}`>, 'CreateAuditNameData'>;
  /**
   * Extract admits only existing store fields with this prefix, so a misspelt name does not
   * compile.
   */
  choiceField: Extract<Field, `SelectedCreateAudit${string}`>;
  /**
   * The draft takes its id from this column of the chosen row.
   */
  idColumn: string;
  nameColumn: string;
  /** What must be chosen before the picker opens, in the order in which it is checked. */
  needs?: readonly PickerKey[];
  /** The choices that are emptied when the picker opens. */
  empties?: readonly PickerKey[];
};

/**
 * A picker that names itself in empties loses its choice as soon as it opens, even if nothing new
 * is picked. Category keeps its own choice but empties subCategory and location; building then
 * stays closed until a location is chosen again, and opening the location picker empties building,
 * floor and spot.
 */
export const pickers: Record<PickerKey, Picker> = {
  priority: {
    label: 'Priority',
    placeholder: 'Select Priority',
    listField: 'CreateAuditPriorityData',
    choiceField: 'SelectedCreateAuditPriorityData',
    idColumn: 'PriorityIDPK',
    nameColumn: 'PriorityName',
  },
  contract: {
    label: 'Contract',
    placeholder: 'Select Contract',
    listField: 'CreateAuditContractData',
    choiceField: 'SelectedCreateAuditContractData',
    idColumn: 'ContractIDPK',
    nameColumn: 'ContractName',
    empties: ['contract', 'location', 'building', 'floor', 'spot'],
  },
  division: {
    label: 'Division',
    placeholder: 'Select Division',
    listField: 'CreateAuditDivisionData',
    choiceField: 'SelectedCreateAuditDivisionData',
    idColumn: 'DivisionIDPK',
    nameColumn: 'DivisionName',
  },
  category: {
    label: ' Audit Category',
    placeholder: 'Select Audit Category',
    listField: 'CreateAuditCategoryData',
    choiceField: 'SelectedCreateAuditCategoryData',
    idColumn: 'RMCategoryIDPK',
    nameColumn: 'RMCategoryName',
    empties: ['subCategory', 'location'],
  },
  subCategory: {
    label: ' Audit Sub Category',
    placeholder: 'Select Sub Audit Category',
    listField: 'CreateAuditSubCategotyData',
    choiceField: 'SelectedCreateAuditSubCategoryData',
    idColumn: 'RMCategorySubIDPK',
    nameColumn: 'RMCategorySubName',
    needs: ['category'],
  },
  location: {
    label: 'Location',
    placeholder: 'Select Location',
    listField: 'CreateAuditLocationData',
    choiceField: 'SelectedCreateAuditLocationData',
    idColumn: 'LocalityIDPK',
    nameColumn: 'LocalityName',
    needs: ['contract', 'category', 'subCategory'],
    empties: ['location', 'building', 'floor', 'spot'],
  },
  building: {
    label: 'Building',
    placeholder: 'Select Building',
    listField: 'CreateAuditBuildingData',
    choiceField: 'SelectedCreateAuditBuildingData',
    idColumn: 'BuildingIDPK',
    nameColumn: 'BuildingName',
    needs: ['location'],
    empties: ['building', 'floor', 'spot'],
  },
  floor: {
    label: 'Floor',
    placeholder: 'Select Floor',
    listField: 'CreateAuditFloorData',
    choiceField: 'SelectedCreateAuditFloorData',
    idColumn: 'FloorIDPK',
    nameColumn: 'FloorName',
    needs: ['building'],
    empties: ['floor', 'spot'],
  },
  spot: {
    label: 'Spot',
    placeholder: 'Select Spot',
    listField: 'CreateAuditSpotData',
    choiceField: 'SelectedCreateAuditSpotData',
    idColumn: 'SpotIDPK',
    nameColumn: 'SpotName',
    needs: ['floor'],
    empties: ['spot'],
  },
};

/**
 * Object.keys follows the order in which the entries are written, so that order also decides the
 * order of the ids in a draft and in the text that draftKey makes of it.
 */
export const pickerKeys = Object.keys(pickers) as PickerKey[];
