import type { AddressInfo } from 'node:net';

import { chromium } from 'playwright-core';

import { serve } from '../tenant/main';
import { storedSession } from '../test/storedSession';
import { findChromium } from './chromium';

export const phone = { width: 412, height: 892 };

type Options = {
  size?: typeof phone;
  args?: string[];
  permissions?: string[];
  /** The user who is already signed in. */
  user?: string;
  /** The build folder, if not `dist`. */
  build?: string;
};

/** Opens the built app in a phone-sized browser, with its own sample tenant. */
export async function openApp({ size = phone, args = [], permissions = [], user, build }: Options = {}) {
  const browser = await chromium.launch({ executablePath: findChromium(), args });
  const { tenant, server } = serve(build);
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  const url = `http://localhost:${(server.address() as AddressInfo).port}/`;
  const stored = user ? storedSession(tenant.organisation(), url, user).map(([name, value]) => ({ name, value })) : [];
  const storageState = { cookies: [], origins: [{ origin: new URL(url).origin, localStorage: stored }] };
  const context = await browser.newContext({ viewport: size, screen: size, hasTouch: size.width <= 1024, permissions, storageState });
  const page = await context.newPage();
  const errors: string[] = [];
  page.on('pageerror', (error) => errors.push(String(error)));
  await page.goto(url);
  const close = async () => {
    await browser.close();
    server.closeAllConnections();
    await new Promise((resolve) => server.close(resolve));
  };
  return { tenant, server, url, browser, context, page, errors, close };
}
