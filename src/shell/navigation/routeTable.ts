import { firstRoutes, type RouteEntry } from './firstRoutes';
import { Placeholder } from './Placeholder';
import type { ModuleScreens, RouteName } from './routes';

const withoutAnimation: readonly RouteName[] = [
  'Materiallist',
  'MaterialRequest',
  'AssetHistory',
  'ArrivedatSite',
  'SelectedAsset',
  'NewBuildings',
  'SelectedBuildings',
  'NewSpots',
  'NewAssets',
  'Assetlist',
  'Employeelist',
];

/** A module is loaded when one of its screens is first shown, so that start-up evaluates only what it needs. */
const routesOf = (load: () => { screens: ModuleScreens }, names: readonly RouteName[]): RouteEntry[] =>
  names.map((name) => ({
    name,
    getComponent: () => load().screens[name] ?? Placeholder,
    options: withoutAnimation.includes(name) ? { animation: 'none' } : undefined,
  }));

export const routeTable: readonly RouteEntry[] = [
  ...firstRoutes,
  ...routesOf(() => require('@/session/screens'), ['forgotpassword', 'Slider', 'callapp', 'Profilepage', 'NearByTech', 'NoInternet']),
  ...routesOf(() => require('@/activity/screens'), ['ArrivedatSite', 'Activity']),
  ...routesOf(() => require('@/scanning/screens'), ['Scanner']),
  ...routesOf(() => require('@/workorders/screens'), ['Registorcomplaintstatus']),
  ...routesOf(
    () => require('@/assets/screens'),
    [
      'Sub_Component',
      'Sub_Asset',
      'SelectedAsset',
      'AssetDetailsEdit',
      'map',
      'AssetHistory',
      'NewBuildings',
      'SelectedBuildings',
      'NewSpots',
      'NewAssets',
      'Assetlist',
    ],
  ),
  ...routesOf(
    () => require('@/breakdown/screens'),
    [
      'BDMList',
      'BdmAnalysis',
      'BDMAnalysis2',
      'BDMCheckpoints',
      'BdmClientAttachments',
      'BdmExecution',
      'BDMEXECheckpoints',
      'AudioSave',
      'BDMFeedback',
      'BdmAnalysisdetails',
      'BdmAnalysisUpload',
      'BDMExecutionUpload',
    ],
  ),
  ...routesOf(() => require('@/materials/screens'), ['Employeelist', 'ShowMaterials', 'Newmaterial', 'Materiallist', 'MaterialRequest']),
  ...routesOf(
    () => require('@/complaints/screens'),
    ['Requestcomplaint', 'Selectcomplaint', 'Complaintscan', 'Complaintlist', 'Request_PPM_Complaint'],
  ),
  ...routesOf(
    () => require('@/preventive/screens'),
    ['PPMListitem', 'PPMSiteStatus', 'PpmAnalysis', 'PPMDetails', 'PPMDefect', 'PPMOccupantDetails', 'PPMUpload'],
  ),
  ...routesOf(
    () => require('@/auditing/screens'),
    [
      'FAHome',
      'FASchedule',
      'FAAssignedToMe',
      'CreateAuditModule1',
      'CreateAuditModule2',
      'FAListitem',
      'FAAnalysis',
      'FADetails',
      'FAFeedback',
      'FAUpload',
    ],
  ),
  ...routesOf(
    () => require('@/housekeeping/screens'),
    ['HouseKeepingListitem', 'HouseKeepingAnalysis', 'HouseKeepingDetails', 'HouseKeepingOccupantDetails', 'HouseKeepingUpload'],
  ),
  ...routesOf(
    () => require('@/servicebased/screens'),
    ['ServiceBasedListitem', 'ServiceBasedAnalysis', 'ServiceBasedDetails', 'ServiceBasedOccupantDetails', 'ServiceBasedUpload'],
  ),
  ...routesOf(
    () => require('@/inspection/screens'),
    [
      'InspectionMainPage',
      'LogSheetWOList',
      'LogSheetWODetails',
      'LogSheetLogList',
      'LogSheetDetails',
      'LogSheetBarcode',
      'LogSheetParameterDetails',
      'LogSheetOccupantDetails',
      'LogSheetUpload',
      'OperationStatusWOList',
      'OperationStatusWODetails',
      'OperationStatusLogList',
      'OperationStatusDetails',
      'OperationStatusBarcode',
      'OperationStatusParameterDetails',
      'OperationStatusOccupantDetails',
      'OperationStatusUpload',
    ],
  ),
  ...routesOf(
    () => require('@/acknowledgement/screens'),
    ['CAFindClosedWO', 'CAWOAcknowledgement', 'CAWOLists', 'CAWOListsDetails', 'CAWOListsFeedBack'],
  ),
  ...routesOf(() => require('@/incidents/screens'), ['IncidentListItem', 'Incidentdetails', 'IncidentTechdetails']),
  ...routesOf(
    () => require('@/washroom/screens'),
    ['HKHome', 'HKSchedule', 'WashroomModule1', 'WashroomModule2', 'HKMaps', 'CustomSwitch', 'HKAssign', 'HK_Scan_WO'],
  ),
  ...routesOf(() => require('@/capture/voice/screens'), ['VoiceTest']),
];
