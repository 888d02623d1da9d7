/*
 * Builds the full list of routes: the startup entries first, then groups of screens that are
 * looked up by route name in the module of their feature. Building the list evaluates none of
 * these modules; that waits until the navigator or `preloadScreens` calls an entry's
 * `getComponent`. The types carry the checks: `routesOf` accepts only names that the module's
 * `screens` provides, and `everyRoute` compares the collected names with `RouteName`.
 * `largeWidgets` names further modules for `preloadScreens`, which evaluates them before it goes
 * through the table.
 */
import type { ComponentType } from 'react';

import { firstRoutes, type RouteEntry } from './firstRoutes';
import type { RouteName } from './routes';

/**
 * These screens open and close without a transition. `routesOf` looks each name up here while the
 * table is built; its other entries get no options and keep the navigator's defaults. Listing a
 * startup screen here would have no effect, since the entries of `firstRoutes` don't pass through
 * `routesOf`.
 */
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
const routesOf = <Name extends RouteName>(
  load: () => { screens: Record<NoInfer<Name>, ComponentType> },
  names: readonly Name[],
): RouteEntry<Name>[] =>
  names.map((name) => ({
    name,
    // Each call runs `load` again, but the module system caches the module, so it is evaluated
    // once and the same component comes back. That matters because React remounts a screen whose
    // component type changes, and its local state would be lost. The first call for `BDMList`
    // evaluates the whole breakdown module, so the other eleven names of that group then need no
    // further load of it.
    getComponent: () => load().screens[name],
    options: withoutAnimation.includes(name) ? { animation: 'none' } : undefined,
  }));

/** Makes a route that has no entry a type error. */
const everyRoute = <Entry extends RouteEntry>(
  entries: Entry[] & (RouteName extends Entry['name'] ? unknown : never),
): readonly RouteEntry[] => entries;

/**
 * A new route needs a key in `Routes`, a component in the `screens` of a module and its name in
 * that module's group. Without the last, `RouteName extends Entry['name']` is false, the parameter
 * type becomes `never` and the call doesn't compile. Repeated names pass this check, yet the
 * navigator requires unique ones. The paths are literal strings because the bundler has to resolve
 * them at build time. `preloadScreens` follows the order of the entries, so the startup screens
 * come first.
 */
export const routeTable = everyRoute([
  ...firstRoutes,
  ...routesOf(
    () => require('@/session/screens') as typeof import('@/session/screens'),
    ['forgotpassword', 'Slider', 'callapp', 'Profilepage', 'NearByTech', 'NoInternet'],
  ),
  ...routesOf(() => require('@/activity/screens') as typeof import('@/activity/screens'), ['ArrivedatSite', 'Activity']),
  ...routesOf(() => require('@/scanning/screens') as typeof import('@/scanning/screens'), ['Scanner']),
  ...routesOf(() => require('@/workorders/screens') as typeof import('@/workorders/screens'), ['Registorcomplaintstatus']),
  ...routesOf(
    () => require('@/assets/screens') as typeof import('@/assets/screens'),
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
    () => require('@/breakdown/screens') as typeof import('@/breakdown/screens'),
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
  ...routesOf(
    () => require('@/materials/screens') as typeof import('@/materials/screens'),
    ['Employeelist', 'ShowMaterials', 'Newmaterial', 'Materiallist', 'MaterialRequest'],
  ),
  ...routesOf(
    () => require('@/complaints/screens') as typeof import('@/complaints/screens'),
    ['Requestcomplaint', 'Selectcomplaint', 'Complaintscan', 'Complaintlist', 'Request_PPM_Complaint'],
  ),
  ...routesOf(
    () => require('@/preventive/screens') as typeof import('@/preventive/screens'),
    ['PPMListitem', 'PPMSiteStatus', 'PpmAnalysis', 'PPMDetails', 'PPMDefect', 'PPMOccupantDetails', 'PPMUpload'],
  ),
  ...routesOf(
    () => require('@/auditing/screens') as typeof import('@/auditing/screens'),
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
    () => require('@/housekeeping/screens') as typeof import('@/housekeeping/screens'),
    ['HouseKeepingListitem', 'HouseKeepingAnalysis', 'HouseKeepingDetails', 'HouseKeepingOccupantDetails', 'HouseKeepingUpload'],
  ),
  ...routesOf(
    () => require('@/servicebased/screens') as typeof import('@/servicebased/screens'),
    ['ServiceBasedListitem', 'ServiceBasedAnalysis', 'ServiceBasedDetails', 'ServiceBasedOccupantDetails', 'ServiceBasedUpload'],
  ),
  ...routesOf(
    () => require('@/inspection/screens') as typeof import('@/inspection/screens'),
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
    () => require('@/acknowledgement/screens') as typeof import('@/acknowledgement/screens'),
    ['CAFindClosedWO', 'CAWOAcknowledgement', 'CAWOLists', 'CAWOListsDetails', 'CAWOListsFeedBack'],
  ),
  ...routesOf(
    () => require('@/incidents/screens') as typeof import('@/incidents/screens'),
    ['IncidentListItem', 'Incidentdetails', 'IncidentTechdetails'],
  ),
  ...routesOf(
    () => require('@/washroom/screens') as typeof import('@/washroom/screens'),
    ['HKHome', 'HKSchedule', 'WashroomModule1', 'WashroomModule2', 'HKMaps', 'CustomSwitch', 'HKAssign', 'HK_Scan_WO'],
  ),
  ...routesOf(() => require('@/capture/voice/screens') as typeof import('@/capture/voice/screens'), ['VoiceTest']),
]);

/** Widgets whose libraries take long to evaluate. */
export const largeWidgets: readonly (() => unknown)[] = [
  () => require('../widgets/PagedList'),
  () => require('../widgets/DateSheet'),
  () => require('../widgets/MapPane'),
  () => require('@/capture/signature/useDrawingPad'),
];
