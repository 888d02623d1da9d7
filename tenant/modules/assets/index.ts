import type { Module } from '../../module';
<<<<<<< HEAD
import { assetEditing } from './editing';
=======
import { assetEdit } from './edit';
>>>>>>> 68d11d4 (Note arrivals at a site and departures, correct an asset of the register, and choose from lists that the service pages and searches)
import { feedback } from './feedback';
import { assetHistory } from './history';
import { labels } from './labels';
import { assetPictures } from './pictures';
import { scannedAssets } from './scanned';

<<<<<<< HEAD
export const assets: readonly Module[] = [scannedAssets, assetEditing, assetHistory, assetPictures, feedback, labels];
=======
export const assets: readonly Module[] = [scannedAssets, assetEdit, assetHistory, assetPictures, feedback, labels];
>>>>>>> 68d11d4 (Note arrivals at a site and departures, correct an asset of the register, and choose from lists that the service pages and searches)
