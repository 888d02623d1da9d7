import { mkdirSync, writeFileSync } from 'node:fs';
import type { AddressInfo } from 'node:net';
import { afterEach, type TestContext } from 'node:test';

import { chromium } from 'playwright-core';

import { serve } from '../tenant/main';
import '../test/timeZone';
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

/** The content and a screenshot of the page that was closed last. */
let lastView: [string, Buffer] | undefined;

afterEach((context) => {
  // The types of Node 20 lack `passed`.
  const { name, passed } = context as TestContext & { passed: boolean };
  if (!passed && lastView) {
    const [content, screenshot] = lastView;
    const file = `e2e/failures/${name.replaceAll(/\W+/g, '-')}.png`;
    mkdirSync('e2e/failures', { recursive: true });
    writeFileSync(file, screenshot);
    console.log(`The page at the failure of "${name}", also in ${file}:\n${content}`);
  }
  lastView = undefined;
});

/** Opens the built app in a phone-sized browser, with its own sample tenant. */
export async function openApp({ size = phone, args = [], permissions = [], user, build }: Options = {}) {
  const browser = await chromium.launch({ executablePath: findChromium(), args });
  const { tenant, server } = serve(build);
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  const url = `http://localhost:${(server.address() as AddressInfo).port}/`;
  const stored = user ? storedSession(tenant.organisation(), url, user).map(([name, value]) => ({ name, value })) : [];
  const storageState = { cookies: [], origins: [{ origin: new URL(url).origin, localStorage: stored }] };
  const context = await browser.newContext({
    viewport: size,
    screen: size,
    hasTouch: size.width <= 1024,
    // Sheets open in place instead of sliding in.
    reducedMotion: 'reduce',
    permissions,
    storageState,
  });
  const page = await context.newPage();
  const errors: string[] = [];
  page.on('pageerror', (error) => errors.push(String(error)));
  await page.goto(url);
  const close = async () => {
    lastView = await Promise.all([page.locator('body').ariaSnapshot(), page.screenshot()]).catch(() => undefined);
    await browser.close();
    server.closeAllConnections();
    await new Promise((resolve) => server.close(resolve));
  };
  return { tenant, server, url, browser, context, page, errors, close };
}
