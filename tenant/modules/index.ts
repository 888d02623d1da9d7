import type { Module } from '../module';
import { breakdownLists } from './breakdown/lists';
import { dashboard } from './dashboard';
import { session } from './session';
import { sessionPortal } from './sessionPortal';
import { sessionReset } from './sessionReset';

export const modules: readonly Module[] = [session, sessionPortal, sessionReset, dashboard, breakdownLists];
