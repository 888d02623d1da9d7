import type { Module } from '../module';
import { breakdownLists } from './breakdown/lists';
import { dashboard } from './dashboard';
import { session } from './session';

export const modules: readonly Module[] = [session, dashboard, breakdownLists];
