import { Linking } from 'react-native';

import { storeListing } from '@/platform/appStore';
import { exitApp } from '@/platform/backKey';
import { log } from '@/platform/log';
import { readStored } from '@/platform/storage';
import { version } from '@/platform/version';
import { wait } from '@/platform/wait';
import { alert } from '@/shell/dialogs';
import { openRoute } from '@/shell/navigation';
import { timeLimits } from '@/shell/service/client';

import { isOutdated, startRoute } from './startRoute';

/** The store page of a required update, if there is one. */
async function findUpdate(): Promise<string | null> {
  try {
    const listing = await storeListing();
    log('AppCurrentVersion', version);
    log('AppLatestVersion', listing?.version);
    return listing && isOutdated(version, listing.version) ? listing.page : null;
  } catch (failure) {
    log('something error', failure);
    return null;
  }
}

let isUpdateRequired = false;

/** Forces the update. Where the app can't exit, the alert reappears on return. */
async function demandUpdate(page: string) {
  if (isUpdateRequired) return;
  isUpdateRequired = true;
  for (;;) {
    await alert('App Update Required', 'You will have to update your app to the latest version to continue using.', 'Update App');
    await Linking.openURL(page).catch((failure) => log('Store page not opened', failure));
    await wait(1000);
    exitApp();
  }
}

/** Opens the first working screen. */
export async function RouteAtStartup(): Promise<void> {
  try {
    const userkey = await readStored('userkey');
    const UserID = await readStored('UserID');
    const WebUrl = await readStored('WebUrl');
    const route = startRoute({ userkey, UserID, WebUrl });
    if (route === 'home') openRoute(route, { usern: 'username' });
    else openRoute(route);
  } catch (failure) {
    log('Device store not read', failure);
    await alert('The app cannot read its data on this device.', '', 'Try again');
    await RouteAtStartup();
  }
}

/** Starts the app unless an update is required. A slow store does not delay startup; its response is still applied. */
export async function CheckAppVersion(): Promise<void> {
  let started = false;
  const start = () => {
    if (started) return;
    started = true;
    void RouteAtStartup();
  };
  const timeout = setTimeout(start, timeLimits.panel);
  const page = await findUpdate();
  clearTimeout(timeout);
  if (page) await demandUpdate(page);
  else start();
}
