/*
 * Declares, as types only, which routes exist and what parameters each one takes. `openRoute`
 * demands parameters unless the route's type includes `undefined`, and `useParams` returns the
 * type given here by a cast, with no check at run time. `RouteName` is derived from the keys of
 * `Routes`, so the route table and the calls that navigate follow a renamed key through compile
 * errors.
 */
import type { ComponentType } from 'react';

import type { Id } from '../store/records';
import type { AcknowledgeWorkOrderRow, ClosedModule, ClosedWorkOrderSearch } from '../store/rows/acknowledgement';
import type { MaterialRequestItem } from '../store/rows/materials';

/** What a scan is for. `nav` "bdm": Back returns to the analysis instead of one screen back. */
export type ScannerParams = {
  scanners:
    | 'home'
    | 'Bdmlist'
    | 'Bdmlistexec'
    | 'Ppmworkorder'
    | 'FAworkorder'
    | 'InspectionLSWorkorder'
    | 'InspectionOSWorkorder'
    | 'House_Keeping';
  nav?: 'bdm';
};
export type EmployeelistParams = { PPmemployee: 'BDM' | 'PPM' | 'HouseKeeping' | 'ServiceBased' };
/**
 * Shared by the list routes of several modules. The type doesn't tie a value to a route: `BDMList`
 * also accepts "Ppmworkorder".
 */
export type WorkOrderListParams = {
  statusid: 'Bdmlist' | 'Ppmworkorder' | 'FAworkorder' | 'HouseKeepingworkorder' | 'ServiceBasedworkorder';
};
/** Whether the asset's code was scanned and matched before the work order was opened. */
export type CaptureEntryParams = { IsAssetdata: boolean };
/**
 * Required by `BDMFeedback` but optional for `BdmAnalysisUpload`, which therefore has to cope with
 * no parameters.
 */
export type FeedbackParams = { Exexution: boolean };
export type AssetTreeParams = { type: 'PPM' | 'BDM_Analysis' | 'BDM_Execution' };
/** "exeopen" shows the analysis record, "execlose" the execution record. */
export type AnalysisdetailsParams = { stage: 'exeopen' | 'execlose' };
/**
 * `usern` may be null, and `home` can also be opened without the object, so a reader has three
 * cases to handle: no parameters, null and a string.
 */
export type HomeParams = { usern: string | null };
export type ClosedListParams = {
  /**
   * Digits as strings: a strict comparison with the number 1 would not compile.
   */
  ShowListedWOVal: '1' | '2' | '3' | '4';
  ShowListedWOModule: ClosedModule;
  ShowListedWOType: 'CCMSIGNEDLIST' | 'CCMNOTSIGNEDLIST' | 'PPMSIGNEDLIST' | 'PPMNOTSIGNEDLIST';
  /**
   * A tuple of exactly one element, so index 0 can be read without a check for undefined, and an
   * empty array is a type error.
   */
  CACountFindList: readonly [ClosedWorkOrderSearch];
};

/** Every route and its parameters. */
export type Routes = {
  /**
   * `undefined` stands for a route without parameters, so `openRoute('Splash')` compiles with the
   * name alone.
   */
  Splash: undefined;
  Keypage: undefined;
  login: undefined;
  forgotpassword: undefined;
  BDMList: WorkOrderListParams;
  Sub_Component: AssetTreeParams;
  Sub_Asset: AssetTreeParams;
  Request_PPM_Complaint: undefined;
  PPMSiteStatus: undefined;
  PPMUpload: undefined;
  PPMOccupantDetails: undefined;
  PPMDetails: undefined;
  PPMDefect: undefined;
  PPMListitem: WorkOrderListParams;
  /**
   * The union makes the parameters optional, so the screen must allow for undefined before it
   * reads `IsAssetdata`.
   */
  PpmAnalysis: CaptureEntryParams | undefined;
  home: HomeParams | undefined;
  Slider: undefined;
  Requestcomplaint: undefined;
  Selectcomplaint: undefined;
  Complaintscan: undefined;
  Complaintlist: undefined;
  BdmExecution: CaptureEntryParams | undefined;
  BdmAnalysis: CaptureEntryParams | undefined;
  BDMAnalysis2: undefined;
  BDMCheckpoints: undefined;
  BDMFeedback: FeedbackParams;
  BdmClientAttachments: undefined;
  ShowMaterials: undefined;
  Newmaterial: undefined;
  Materiallist: undefined;
  /**
   * The array is read-only, so the receiving screen has to copy it before changing the selection.
   * It may be empty.
   */
  MaterialRequest: { SelectedMat: readonly MaterialRequestItem[] };
  /**
   * Parameters are required here: `openRoute('Scanner')` alone is a type error, because the scan
   * needs a purpose.
   */
  Scanner: ScannerParams;
  AssetHistory: undefined;
  ArrivedatSite: undefined;
  SelectedAsset: undefined;
  AssetDetailsEdit: undefined;
  NewBuildings: undefined;
  SelectedBuildings: undefined;
  NewSpots: undefined;
  NewAssets: undefined;
  Assetlist: undefined;
  map: undefined;
  callapp: undefined;
  Employeelist: EmployeelistParams;
  BdmAnalysisdetails: AnalysisdetailsParams;
  BdmAnalysisUpload: FeedbackParams | undefined;
  BDMEXECheckpoints: undefined;
  BDMExecutionUpload: undefined;
  /**
   * The one route that takes these list parameters optionally; the others require a `statusid`.
   */
  Registorcomplaintstatus: WorkOrderListParams | undefined;
  FAListitem: WorkOrderListParams;
  FAAnalysis: CaptureEntryParams | undefined;
  FADetails: undefined;
  FAFeedback: undefined;
  FAUpload: undefined;
  IncidentListItem: undefined;
  Incidentdetails: undefined;
  IncidentTechdetails: undefined;
  HouseKeepingListitem: WorkOrderListParams;
  HouseKeepingDetails: undefined;
  HouseKeepingUpload: undefined;
  HouseKeepingOccupantDetails: undefined;
  HouseKeepingAnalysis: CaptureEntryParams | undefined;
  ServiceBasedListitem: WorkOrderListParams;
  ServiceBasedDetails: undefined;
  ServiceBasedUpload: undefined;
  ServiceBasedOccupantDetails: undefined;
  ServiceBasedAnalysis: CaptureEntryParams | undefined;
  Profilepage: undefined;
  InspectionMainPage: undefined;
  LogSheetWOList: undefined;
  LogSheetWODetails: undefined;
  LogSheetLogList: undefined;
  LogSheetDetails: CaptureEntryParams | undefined;
  LogSheetBarcode: undefined;
  LogSheetParameterDetails: undefined;
  LogSheetOccupantDetails: undefined;
  LogSheetUpload: undefined;
  OperationStatusWOList: undefined;
  OperationStatusWODetails: undefined;
  OperationStatusLogList: undefined;
  OperationStatusDetails: CaptureEntryParams | undefined;
  OperationStatusBarcode: undefined;
  OperationStatusParameterDetails: undefined;
  OperationStatusOccupantDetails: undefined;
  OperationStatusUpload: undefined;
  VoiceTest: undefined;
  AudioSave: undefined;
  NearByTech: undefined;
  Activity: undefined;
  NoInternet: undefined;
  HKHome: undefined;
  HKSchedule: undefined;
  WashroomModule1: undefined;
  WashroomModule2: undefined;
  /**
   * The object is required but may be `{}`, and either coordinate may also be null, so check both
   * before use.
   */
  HKMaps: { latitude?: Id | null; longitude?: Id | null };
  CustomSwitch: undefined;
  HKAssign: undefined;
  HK_Scan_WO: CaptureEntryParams | undefined;
  CAFindClosedWO: undefined;
  CAWOAcknowledgement: { CACountFindList: readonly [ClosedWorkOrderSearch] };
  CAWOLists: ClosedListParams;
  CAWOListsDetails: { WODetails: readonly [AcknowledgeWorkOrderRow]; ShowListedWOModule: ClosedModule };
  CAWOListsFeedBack: {
    /**
     * One row or more, whereas `CAWOListsDetails` takes exactly one.
     */
    WODetails: readonly [AcknowledgeWorkOrderRow, ...AcknowledgeWorkOrderRow[]];
    ShowListedWOModule: ClosedModule;
    CACountFindList: readonly [ClosedWorkOrderSearch];
  };
  WebviewPage: undefined;
  FAHome: undefined;
  FASchedule: undefined;
  FAAssignedToMe: undefined;
  CreateAuditModule1: undefined;
  CreateAuditModule2: undefined;
};

export type RouteName = keyof Routes;

/**
 * Partial, so that a map can cover just some routes. A value annotated with this type no longer
 * shows which names it holds, and `routesOf` rejects it; `satisfies ModuleScreens` checks the
 * names and keeps the exact keys.
 */
export type ModuleScreens = Partial<Record<RouteName, ComponentType>>;
