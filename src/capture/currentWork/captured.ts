import { cdispatch, getState } from '@/shell/store';
import { initialState, type State } from '@/shell/store/initialState';
import type { StoreAction } from '@/shell/store/reducer';

import { signatureFields } from '../signature/signatureSlots';

/** The store fields that belong to one work order and are reset for the next. */
const captured = [
  'WORKINPROCESSIDPK',
  // Photos
  'cardnumvalue',
  'cardnumvalueAfter',
  'execucardnumvalue',
  'execucardnumvalueAfter',
  'ppmcardnumvalue',
  'ppmcardnumvalueafter',
  'PPMSiteStatusImageArray',
  'housekeepingcardnumvalue',
  'housekeepingcardnumvalueafter',
  'servicebasedcardnumvalue',
  'servicebasedcardnumvalueafter',
  'LogSheetArrivedAtSiteImage',
  'LogSheetBeforeImage',
  'LogSheetAfterImage',
  'OperationalStatusArrivedAtSiteImage',
  'OperationalStatusBeforeImage',
  'OperationalStatusAfterImage',
  'BeforeSelectedImage',
  'AfterSelectedImage',
  'checklistimage',
  'checklistimagehousekeeping',
  // Videos and audio notes
  'GetAnaVideo',
  'GetEXecuVideo',
  'GetPPMVideo',
  'GetAudio',
  'GetEXecuAudio',
  ...signatureFields,
  'SignDrag',
  // Assisted employees and materials
  'EmpAddingAr',
  'SecondaryEmpList',
  'SelectListcall',
  'SelectedEmpList',
  'AddingMaterial',
  'AddedMaterialLength',
  // A washroom job
  'HKWIPIDPK',
  'HKWashroomChecklist',
  // Readings and remarks of an inspection
  'InspectionLSParameterDetails',
  'InspectionLSCurrentReading',
  'InspectionLSRemark',
  'InspectionLSTechRemark',
  'SwitchLSCheckStatus',
  'InspectionOSStartValue',
  'InspectionOSEndValue',
  'InspectionOSActionTaken',
  'InspectionOSRemark',
  'InspectionOSTechRemark',
  'SwitchOSCheckStatus',
  // The occupant's answers, which the service doesn't take
  'QuestionList',
] as const;

/** What is typed and chosen. They are reset too; the first page of a work order writes the start values. */
const entered = [
  'Complaint_AssetID',
  'CCMCorrectiveAction',
  'CCMServiceCarriedOut',
  'CCMEmpFeedBack',
  'CCMFeedBack',
  'CCMRatings',
  'IntimatetoClose',
  'IsAnaliyseClosed',
  'PPMEmpFeedBack',
  'Service_Based_EmpFeedBack',
  'Service_Based_Occupant_Remark',
  'Service_Based_Ratings',
  'OccupantNameAdd',
  'OccupantEmailAdd',
  'OccupantContactAdd',
  'AssetConditionSelectedData',
  // Pick lists: the picked row, or the typed text
  'CCMObservationnames',
  'ObservationSearchValue',
  'CCMRootcausenames',
  'TypedRootCause',
  'CCMConditionOnArrivalnames',
  'SearchConditionOnArrivaldefault',
  'CCMComponentsAffectednames',
  'SearchComponentsAffecteddefault',
  'CCMActionCodenames',
  'SearchActionCodedefault',
  'CCMCarriedOutnames',
  'SearchCarriedOutdefault',
  'CCMConditionOnLeavingnames',
  'SearchConditionOnLeavingdefault',
  'ExecCCMActionCodenames',
  'ExecSearchActionCodedefault',
  'ExecCCMCarriedOutnames',
  'ExecSearchCarriedOutdefault',
  'ExecCCMConditionOnLeavingnames',
  'ExecSearchConditionOnLeavingdefault',
] as const;

export type Entries = Partial<State>;

const valuesOf = (state: State, fields: readonly (keyof State)[]): Entries => Object.fromEntries(fields.map((name) => [name, state[name]]));

export const capturedEntries = (): Entries => valuesOf(getState(), [...captured, ...entered]);

/** What is typed and chosen, to find out later whether it has changed. */
export const enteredText = (): string => JSON.stringify(valuesOf(getState(), entered));

/** Whether the user has typed or chosen anything since `start`. Emptied fields don't count, because other pages empty some too. */
export const hasNewEntries = (now: Entries, start: Entries): boolean =>
  entered.some((name) => String(now[name]) !== '' && now[name] !== start[name]);

/** Without entries: clears what another work order left. */
export function showEntries(entries?: Entries): void {
  const fields = { ...valuesOf(initialState, [...captured, ...entered]), ...entries };
  for (const [type, payload] of Object.entries(fields)) cdispatch({ type, payload } as StoreAction);
}
