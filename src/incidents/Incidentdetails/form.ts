/*
 * Holds the rules of the incident form apart from its screen: which pickers exist, how they depend
 * on each other, what is mandatory and how the entries become an IncidentRecord. An id of '' means
 * "nothing chosen" throughout. The pickers, the check and the cascade all rely on that one
 * convention.
 */
import type { Refusal } from '@/shell/dialogs';
import type { Cascade } from '@/shell/lookups/cascade';
import { isEmptyWhenSent } from '@/shell/service/cleanText';
import type { Id } from '@/shell/store/records';
import type { IncidentRecord } from '@/shell/store/rows/incidents';

export type PickerName = 'type' | 'contract' | 'location' | 'building' | 'floor' | 'spot' | 'division';
export type Choices = Record<PickerName, { id: Id; name: string }>;
export type Texts = Pick<IncidentRecord, 'Incidents' | 'Reason' | 'Actiontaken' | 'Recommendation' | 'Remarks'>;

type Picker = {
  label: string;
  /** The sheet's title, if it is not the label. */
  title?: string;
  /** With "IDPK" it is the query kind and the id column, with "Name" the name column. */
  column: string;
  /** The list is empty until this picker has a value. */
  parent?: PickerName;
};

/**
 * The column is not always the label: the location picker asks for "LocalityIDPK" and reads
 * "LocalityName". A wrong column breaks the query and the reading of its rows together.
 */
export const pickers: Record<PickerName, Picker> = {
  type: { label: 'Incident Type', title: 'IncidentType', column: 'IncidentType' },
  contract: { label: 'Contract', column: 'Contract' },
  location: { label: 'Location', column: 'Locality', parent: 'contract' },
  building: { label: 'Building', column: 'Building', parent: 'location' },
  floor: { label: 'Floor', column: 'Floor', parent: 'building' },
  spot: { label: 'Spot', column: 'Spot', parent: 'floor' },
  division: { label: 'Division', column: 'Division' },
};

/**
 * The order matters twice: the form shows the pickers in it, and missingEntry reports the first
 * empty one in it.
 */
export const placePickers = ['contract', 'location', 'building', 'floor', 'spot', 'division'] as const;

/**
 * Lists what else is emptied when a picker gets a value or loses it. Picking a contract empties
 * location, building, floor and spot, while picking a building empties nothing and picking a floor
 * only the spot. Type and division have no entry because no other picker depends on them.
 */
export const dependents: Cascade<Choices> = {
  contract: { pick: ['location', 'building', 'floor', 'spot'], clear: ['location', 'building', 'floor', 'spot'] },
  location: { clear: ['building', 'floor', 'spot'] },
  building: { clear: ['floor', 'spot'] },
  floor: { pick: ['spot'], clear: ['spot'] },
};

/**
 * One object shared by all the pickers, so replace a choice and never change it in place.
 */
const none = { id: '', name: '' };
export const noChoices: Choices = { type: none, contract: none, location: none, building: none, floor: none, spot: none, division: none };
export const noTexts: Texts = { Incidents: '', Reason: '', Actiontaken: '', Recommendation: '', Remarks: '' };

/** For the first mandatory entry that is missing. */
export function missingEntry(texts: Texts, choices: Choices): Refusal | undefined {
  // The text is judged as it will be after cleaning. An entry such as '???' loses every character
  // and counts as missing, although the field looks filled.
  if (isEmptyWhenSent(texts.Incidents)) return ['Incidents', 'Incident should not be empty'];
  if (choices.type.id === '') return ['type', 'Select Incident Type'];
  if (isEmptyWhenSent(texts.Actiontaken)) return ['Actiontaken', 'Action taken should not be empty'];
  // With both location and division empty, find stops at location, so the user is asked for one
  // entry at a time. If nothing is missing, the result is undefined.
  const missing = placePickers.find((name) => choices[name].id === '');
  return missing && [missing, `Select ${pickers[missing].label}`];
}

/**
 * The texts go in as typed; they are cleaned later, when the registry record is built. That record
 * also takes the time of the registration for its date column, not the date and time given here.
 */
export const incidentRecord = (texts: Texts, choices: Choices, IncidentDate: string, IncidentTime: string): IncidentRecord => ({
  Incidents: texts.Incidents,
  IncidentTypeIDPK: choices.type.id,
  Reason: texts.Reason,
  Actiontaken: texts.Actiontaken,
  Recommendation: texts.Recommendation,
  ContractIDPK: choices.contract.id,
  LocationIDPK: choices.location.id,
  BuildingIDPK: choices.building.id,
  FloorIDPK: choices.floor.id,
  SpotIDPK: choices.spot.id,
  DivisionIDPK: choices.division.id,
  Remarks: texts.Remarks,
  IncidentDate,
  IncidentTime,
});
