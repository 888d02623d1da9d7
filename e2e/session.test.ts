/*
 * Drives the web app in a real browser through signing in, staying signed in, resetting a password
 * and logging out, against a tenant server that runs beside the test. Tests act only through
 * labels and buttons, then compare what the page shows with what the tenant was asked. Connections
 * are broken on purpose, either by stopping the server or by setting a fault for one request, and
 * have to be restored before the retry. Every test ends by requiring that the page raised no
 * errors and the tenant got no bad requests, and closes the app even when it fails.
 */
import assert from 'node:assert/strict';
import { once } from 'node:events';
import { test } from 'node:test';

import type { FrameLocator } from 'playwright-core';

import { storedSession } from '../test/storedSession';
import { openApp } from './browser';
import { button, enterKey, enterUser } from './steps';

/**
 * Returns right after the click, so callers must wait for whatever the sign-in should lead to. The
 * frame is a parameter because the portal sits at different depths: directly in the page on a
 * small screen, or inside the phone frame on a desktop.
 */
async function signInAtPortal(portal: FrameLocator) {
  await portal.getByLabel('Staff name').fill('ines');
  await portal.getByLabel('Password').fill('demo');
  await portal.getByRole('button', { name: 'Sign in' }).click();
}

test('a technician enters the entity key, signs in, stays signed in after a restart, and logs out', async () => {
  const { page, context, tenant, server, url, errors, close } = await openApp();
  // The server has to come back on the same port: another port would be another origin, with an
  // empty localStorage and an address that the open page does not know.
  const port = Number(new URL(url).port);
  // close() only stops new connections, and the 'close' event waits for the open ones, so a
  // kept-alive connection would hold it up. Listening for the event after the call is early
  // enough, since Node emits it later.
  const switchOff = async () => {
    server.close();
    server.closeAllConnections();
    await once(server, 'close');
  };
  const switchOn = () => once(server.listen(port, '127.0.0.1'), 'listening');
  const noAnswer = page.getByText('No response from the server');
  try {
    await enterKey(page, 'nor thgate');
    await page.getByText('Please contact your admin').waitFor();
    await button(page, 'OK').click();

    // Left over from another tenant: it must not send this tenant's users to that portal.
    await page.evaluate(() => localStorage.setItem('WebUrl', 'https://portal.example.com/'));
    await switchOff();
    await enterKey(page, 'north');
    await noAnswer.waitFor();
    // The typed key must survive the failed request: after the restart only Submit is pressed,
    // without filling the field again.
    assert.equal(await page.getByLabel('Enter your entity key').inputValue(), 'north');
    await switchOn();
    await button(page, 'Submit').click();

    // These fields belong to the app's own login form, so finding them also shows that the
    // left-over portal address was not used.
    await enterUser(page, 'ravi', 'wrong');
    await page.getByText('Invalid Username or Password').waitFor();

    await switchOff();
    await enterUser(page, 'ravi', 'demo');
    await noAnswer.waitFor();
    assert.equal(await page.getByLabel('User Name').inputValue(), 'ravi');
    await switchOn();
    await button(page, 'Login').click();
    const home = page.getByRole('heading', { name: 'RAVI KRISHNAMURTHY' });
    await home.waitFor();

    // Nothing is typed after the reload, so home can only come from the stored session.
    await page.reload();
    await home.waitFor();
    // Takes the whole store as one text, so the check does not depend on the key under which a
    // password might end up.
    const stored = await page.evaluate(() => JSON.stringify(localStorage));
    assert.doesNotMatch(stored, /demo|ZGVtbw/, 'the password is in the plain store');

    // A page of the same context shares localStorage with the first one, so it must open at home
    // without a login.
    const otherTab = await context.newPage();
    await otherTab.goto(url);
    await otherTab.getByRole('heading', { name: 'RAVI KRISHNAMURTHY' }).waitFor();
    await page.bringToFront();

    // Proves that the first user does have this tile. Without it, the count of 0 further down
    // would also hold if the tile never existed.
    await page.getByText('Facility Auditing Maintenance').waitFor();
    await button(page, 'Log out').click();
    await button(page, 'Yes').click();
    await button(page, 'OK').click();
    await enterUser(page, 'meera', 'demo');
    await page.getByRole('heading', { name: 'MEERA NAIR' }).waitFor();
    // count() does not wait. The next user's tiles must be there first, or a home that is still
    // empty would pass the check that follows.
    await page.getByText('House Keeping Maintenance').waitFor();
    assert.equal(await page.getByText('Facility Auditing Maintenance').count(), 0, "the next user sees the first one's tiles");
    // The test has not touched this tab since it showed the first user, so it must have followed
    // the logout and the new login by itself.
    await otherTab.getByRole('heading', { name: 'MEERA NAIR' }).waitFor();
    assert.deepEqual([errors, tenant.badRequests], [[], []]);
  } finally {
    await close();
  }
});

test('a forgotten password is reset with the emailed code', async () => {
  const { page, context, tenant, url, errors, close } = await openApp();
  try {
    await enterKey(page, 'north');
    await page.getByText('Forgot Password ?').click();
    await page.getByLabel('Enter your Email').fill('meera@northgate.example.com');
    await button(page, 'Verify').click();
    await button(page, 'OK').click();

    // The mail is read in a second tab, so the page under test stays on its form for the code.
    const mailbox = await context.newPage();
    await mailbox.goto(`${url}north/mails`);
    const code = await mailbox.locator('b').first().innerText();
    await mailbox.close();
    await page.getByLabel('Enter your OTP').fill(code);
    // The first check of the code gets no answer. The same code, still in its field, must work on
    // the second press once the fault is cleared.
    tenant.faults.set('CheckOTP/', 'silent');
    await button(page, 'Verify OTP').click();
    await page.getByText('No response from the server').waitFor();
    tenant.faults.clear();
    await button(page, 'Verify OTP').click();
    await page.getByText('Please enter the News Password.').waitFor();
    await button(page, 'OK').click();

    await page.getByLabel('Enter new password', { exact: true }).fill('lantern7');
    await page.getByLabel('Confirm new password', { exact: true }).fill('lantern7');
    await button(page, 'Reset password').click();
    await page.getByText('The password has been Reset successfully').waitFor();
    await button(page, 'OK').click();
    // Signing in with the new password shows that the tenant really changed it, beyond the success
    // message.
    await enterUser(page, 'meera', 'lantern7');
    await page.getByRole('heading', { name: 'MEERA NAIR' }).waitFor();
    assert.deepEqual([errors, tenant.badRequests], [[], []]);
  } finally {
    await close();
  }
});

test("a tenant's portal signs users in, but the same page on another origin does not", async () => {
  const { page, tenant, url, errors, close } = await openApp();
  const portal = page.frameLocator('iframe');
  try {
    tenant.faults.set('portal', 'silent');
    await enterKey(page, 'harbour');
    await button(page, 'Try again').waitFor();
    tenant.faults.clear();
    await button(page, 'Try again').click();
    await portal.getByLabel('Staff name').waitFor();
    const foreign = `${url.replace('localhost', '127.0.0.1')}harbour/portal`;
    // Runs inside the frame, so the frame navigates itself and the app around it stays loaded.
    await portal.locator('body').evaluate((_body, address) => location.assign(address), foreign);
    // contentDocument is null only once the frame shows another origin, so this waits until the
    // foreign page has replaced the portal.
    await page.waitForFunction(() => frames.length === 1 && document.querySelector('iframe')?.contentDocument === null);
    // Not awaited here: the listener has to be in place before the sign-in sends its message, and
    // the promise resolves only after that.
    const heard = page.evaluate(() => new Promise((tell) => addEventListener('message', (event) => tell(event.origin), { once: true })));
    await signInAtPortal(portal);
    // An origin has no trailing slash, so adding the path gives the foreign address. This proves
    // that a message did arrive; otherwise the missing request below would prove nothing.
    assert.equal(`${String(await heard)}/harbour/portal`, foreign);
    // A request that must not happen cannot be waited for, so the app gets some time to make it.
    await page.waitForTimeout(300);
    assert.deepEqual(tenant.asked('FPU20S3/'), []);

    // The same steps succeed after the reload, so it was the origin that made the difference.
    await page.reload();
    await signInAtPortal(portal);
    await page.getByRole('heading', { name: 'INES DUARTE' }).waitFor();
    assert.deepEqual([errors, tenant.badRequests], [[], []]);
  } finally {
    await close();
  }
});

test('a portal recognises its user until the logout, which counts for all tabs', async () => {
  // At this size the app runs in the phone frame, which puts the portal two iframes deep.
  const { page, context, tenant, url, errors, close } = await openApp({ size: { width: 1400, height: 1000 } });
  const otherTab = await context.newPage();
  const app = page.frameLocator('iframe');
  const otherApp = otherTab.frameLocator('iframe');
  const portal = app.frameLocator('iframe');
  const tap = (phone: FrameLocator, name: string) => phone.getByRole('button', { name, exact: true }).click();
  // Works from either tab and waits for the portal's form in both, so each call also checks that
  // the logout reached the other tab. The pause at the end gives an unwanted automatic sign-in
  // time to appear in the tenant's count.
  const logOut = async (phone: FrameLocator) => {
    await tap(phone, 'Log out');
    await tap(phone, 'Yes');
    await phone.getByText('logged out sucessfully').waitFor();
    await phone.getByText('Hello,').waitFor({ state: 'detached' });
    await tap(phone, 'OK');
    await portal.getByLabel('Staff name').waitFor();
    await otherApp.frameLocator('iframe').getByLabel('Staff name').waitFor();
    await page.waitForTimeout(300);
  };
  try {
    await app.getByLabel('Enter your entity key').fill('harbour');
    await tap(app, 'Submit');
    // The portal accepts the user, but the app's own request stays unanswered. Reloading just the
    // portal's frame must then be enough: it still knows the user, so no form is filled in again.
    tenant.faults.set('FPU20S3/', 'silent');
    await signInAtPortal(portal);
    await app.getByText('No response from the server').waitFor();
    tenant.faults.clear();
    await portal.locator('body').evaluate(() => location.reload());
    await app.getByRole('heading', { name: 'INES DUARTE' }).waitFor();
    await otherTab.goto(url);
    const signIns = () => tenant.asked('FPU20S3/').length;
    // The failed attempt and the reload have made requests too, so the checks below count from
    // here.
    const before = signIns();

    await logOut(app);
    assert.equal(signIns(), before);
    await signInAtPortal(portal);
    await otherApp.getByRole('heading', { name: 'INES DUARTE' }).waitFor();
    await logOut(otherApp);
    // One sign-in at the portal costs one request, although both tabs end up showing the user.
    assert.equal(signIns(), before + 1);
    assert.deepEqual([errors, tenant.badRequests], [[], []]);
  } finally {
    await close();
  }
});

test('a page that "Back" restores is reloaded when another user has signed in meanwhile', async () => {
  const { page, tenant, url, errors, close } = await openApp({ user: 'ravi' });
  // As Firefox and Safari do it: without an event for what has changed in the storage.
  const restore = (changed: (readonly [string, string])[]) =>
    page.evaluate((entries) => {
      // The entries change between the two events, while the page counts as hidden. setItem raises
      // no storage event in its own document, so only pageshow can make the app notice.
      dispatchEvent(new PageTransitionEvent('pagehide', { persisted: true }));
      for (const [key, text] of entries) localStorage.setItem(key, text);
      dispatchEvent(new PageTransitionEvent('pageshow', { persisted: true }));
    }, changed);
  try {
    await button(page, 'Profile').click();
    // With nothing changed the page must not reload: the profile screen is still open after the
    // pause.
    await restore([]);
    await page.waitForTimeout(300);
    await page.getByRole('heading', { name: 'Profile Page' }).waitFor();
    await restore(storedSession(tenant.organisation(), url, 'meera'));
    await page.getByRole('heading', { name: 'MEERA NAIR' }).waitFor();
    assert.deepEqual([errors, tenant.badRequests], [[], []]);
  } finally {
    await close();
  }
});
