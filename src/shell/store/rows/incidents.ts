import type { Id } from '../records';

/** What the registration form hands to the technician page. Texts are as typed. */
export type IncidentRecord = {
  Incidents: string;
  IncidentTypeIDPK: Id;
  Reason: string;
  Actiontaken: string;
  Recommendation: string;
  ContractIDPK: Id;
  LocationIDPK: Id;
  BuildingIDPK: Id;
  FloorIDPK: Id;
  SpotIDPK: Id;
  DivisionIDPK: Id;
  Remarks: string;
  /** "dd-MM-yyyy" */
  IncidentDate: string;
  /** "HH:mm" */
  IncidentTime: string;
};

export type IncidentRow = {
  IncidentIDPK?: Id | null;
  IncidentName?: string | null;
  IncidentCode: string | null;
  IncidentDate: string | null;
  IncidentTypeName: string | null;
};
