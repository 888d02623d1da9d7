/*
 * Gathers the six modules that answer requests about assets into one read-only list, in the order
 * written here.
 */
import type { Module } from '../../module';
import { assetEditing } from './editing';
import { feedback } from './feedback';
import { assetHistory } from './history';
import { labels } from './labels';
import { assetPictures } from './pictures';
import { scannedAssets } from './scanned';

export const assets: readonly Module[] = [scannedAssets, assetEditing, assetHistory, assetPictures, feedback, labels];
