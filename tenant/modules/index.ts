/*
 * Collects the modules into one array, the only value exported here. An entry is an object that
 * maps names to answers, under queries, under paths, or under both, as home does. Importing a
 * module does not add it: it also needs its place in the array, so a new module takes two edits,
 * an import and an entry. Imports are sorted by path, while the array is grouped by subject, from
 * signing in through breakdown, planned and audit work to assets, inspections and media.
 */
import type { Module } from '../module';
import { customerSigning } from './acknowledgement/signing';
import { activity } from './activity';
import { approval } from './approval';
import { assetEditing } from './assets/editing';
import { assetFeedbacks } from './assets/feedback';
import { assetHistory } from './assets/history';
import { labels } from './assets/labels';
import { newAssets } from './assets/newAssets';
import { assetPictures } from './assets/pictures';
import { registryLists } from './assets/registryLists';
import { scannedAssets } from './assets/scanned';
import { assistedEmployees } from './assistedEmployees';
import { auditChecklist } from './auditing/checklist';
import { auditCreation } from './auditing/creation';
import { auditDayLists } from './auditing/dayLists';
import { auditLookups } from './auditing/lookups';
import { auditOccupants } from './auditing/occupants';
import { auditSchedules } from './auditing/schedules';
import { auditWork } from './auditing/work';
import { breakdownAssignment } from './breakdown/assignment';
import { breakdownCheckpoints } from './breakdown/checkpoints';
import { complaintDetail } from './breakdown/complaintDetail';
import { breakdownDocuments } from './breakdown/documents';
import { breakdownLists } from './breakdown/lists';
import { breakdownPickLists } from './breakdown/pickLists';
import { stageRecordViews } from './breakdown/recordViews';
import { breakdownSafety } from './breakdown/safety';
import { stageRecords } from './breakdown/stageRecords';
import { ticketLookups } from './complaints/lookups';
import { tickets } from './complaints/tickets';
import { dashboard } from './dashboard';
import { employeePositions } from './employees';
import { home } from './home';
import { incidentRegistry } from './incidents/registry';
import { inspectionLists } from './inspection/lists';
import { inspectionRecords } from './inspection/records';
import { masterData } from './masterData';
import { materialCatalogue } from './materials/catalogue';
import { materialRequesting } from './materials/requests';
import { media } from './media';
import { placeLookups } from './places/lookups';
import { placePictures } from './places/pictures';
import { sampleFiles } from './samples/sampleMedia';
import { plannedActions } from './scheduled/actions';
import { checklists } from './scheduled/checklists';
import { plannedClaims } from './scheduled/claims';
import { assetConditions } from './scheduled/conditions';
import { plannedLists } from './scheduled/lists';
import { plannedOccupants } from './scheduled/occupants';
import { siteStatus } from './scheduled/siteStatus';
import { plannedWorkRecords } from './scheduled/workRecords';
import { account } from './session/account';
import { portal } from './session/portal';
import { passwordReset } from './session/reset';
import { signIn } from './session/signIn';
import { siteSettingQueries } from './siteSettings';
import { videos } from './videos';
import { washroomSchedule } from './washroom/schedule';

/**
 * Each import above stands here exactly once. Modules that work on the same data share it through
 * functions of their data files and not through this array: home, inspectionLists and
 * inspectionRecords all read inspectionsOf, so none of them has to come before another for that.
 * Keep the names of queries and paths distinct across entries, because nothing here merges them or
 * detects a clash. Spelling and case are part of a name, as DIVISIONIDPK and DisciplineIDPK in
 * masterData show. The readonly type stops callers from adding or removing entries at compile
 * time.
 */
export const modules: readonly Module[] = [
  signIn,
  portal,
  passwordReset,
  account,
  home,
  activity,
  dashboard,
  breakdownLists,
  breakdownAssignment,
  stageRecords,
  approval,
  breakdownPickLists,
  complaintDetail,
  breakdownCheckpoints,
  breakdownDocuments,
  siteSettingQueries,
  plannedLists,
  plannedActions,
  plannedWorkRecords,
  plannedOccupants,
  siteStatus,
  assetConditions,
  plannedClaims,
  checklists,
  washroomSchedule,
  auditSchedules,
  auditDayLists,
  auditWork,
  auditChecklist,
  auditOccupants,
  auditLookups,
  auditCreation,
  employeePositions,
  assistedEmployees,
  breakdownSafety,
  materialCatalogue,
  materialRequesting,
  placeLookups,
  masterData,
  ticketLookups,
  tickets,
  placePictures,
  scannedAssets,
  assetEditing,
  registryLists,
  newAssets,
  assetHistory,
  assetPictures,
  assetFeedbacks,
  labels,
  inspectionLists,
  inspectionRecords,
  customerSigning,
  incidentRegistry,
  media,
  videos,
  sampleFiles,
  stageRecordViews,
];
