import type { Module } from '../module';
import { account } from './account';
import { activity } from './activity';
import { assets } from './assets';
import { breakdownAssignment } from './breakdown/assignment';
import { breakdownLists } from './breakdown/lists';
import { dashboard } from './dashboard';
import { employeePositions } from './employees';
import { home } from './home';
import { media } from './media';
import { placePictures } from './placePictures';
import { plannedActions } from './scheduled/sheet';
import { session } from './session';
import { sessionPortal } from './sessionPortal';
import { sessionReset } from './sessionReset';
import { sites } from './sites';

export const modules: readonly Module[] = [
  session,
  sessionPortal,
  sessionReset,
  home,
  account,
  activity,
  sites,
  dashboard,
  breakdownLists,
  breakdownAssignment,
  plannedActions,
  employeePositions,
  placePictures,
  media,
  ...assets,
];
