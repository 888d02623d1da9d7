import type { Module } from '../module';
import { account } from './account';
import { activity } from './activity';
import { breakdownLists } from './breakdown/lists';
import { dashboard } from './dashboard';
import { home } from './home';
import { session } from './session';
import { sessionPortal } from './sessionPortal';
import { sessionReset } from './sessionReset';

export const modules: readonly Module[] = [session, sessionPortal, sessionReset, home, account, activity, dashboard, breakdownLists];
