import type { Module } from '../module';
import { session } from './session';

export const modules: readonly Module[] = [session];
