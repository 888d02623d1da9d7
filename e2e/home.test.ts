/*
 * Drives the home page in a browser against a tenant whose data the test can read and whose
 * answers it can hold back. While the fault for `*` is `silent`, the app has to report that
 * nothing came back; once it is cleared, the same button must succeed. The first test is one long
 * session whose later steps need the earlier ones, such as the new password for the second
 * sign-in.
 */
import assert from 'node:assert/strict';
import test from 'node:test';

import { activities } from '../tenant/modules/activity';
import { openApp, phone } from './browser';
import { button, enterKey, enterUser } from './steps';

test('home: counts, a break that survives a restart, a password change, and the next user', async () => {
  const { tenant, page, errors, close } = await openApp();
  const tap = (name: string) => button(page, name).click();
  const enter = (label: string, text: string) => page.getByLabel(label, { exact: true }).fill(text);
  const signIn = async (login: string, password: string) => {
    await enterUser(page, login, password);
    await page.getByText('Hello,').waitFor();
  };
  const logOut = async () => {
    await tap('Log out');
    await tap('Yes');
    await page.getByText('logged out sucessfully').waitFor();
    await tap('OK');
  };
  // A locator is resolved when it is used, so it can be made before the message exists.
  const noAnswer = page.getByText('No response from the server. Please try again !');

  try {
    await enterKey(page, 'north');
    await signIn('ravi', 'demo');
    await page.getByText('281/432').waitFor();
    await page.getByLabel('StandBy: 22').waitFor();

    await tap('My Activity');
    await page.getByText('Lunch Break').click();
    await enter('Remarks', 'Canteen, Tower B');
    tenant.faults.set('*', 'silent');
    await tap('Start');
    await page.getByText('No Internet!!!').waitFor();
    await tap('OK');
    tenant.faults.clear();
    await tap('Start');
    const started = page.getByText('Break Started at : ');
    const start = await started.textContent();
    // Waits longer than a second, so a timer that counts from the stored start shows at least
    // 00:00:01 after the reload. The zero ruled out below would mean that it had begun again.
    await page.waitForTimeout(1500);
    await page.reload();
    await started.waitFor();
    assert.equal(await started.textContent(), start);
    assert.notEqual(await page.getByRole('timer').textContent(), '00:00:00');

    tenant.faults.set('*', 'silent');
    await tap('Stop');
    await noAnswer.waitFor();
    tenant.faults.clear();
    await tap('Stop');
    await started.waitFor({ state: 'detached' });
    const [lunch] = activities(tenant.organisation());
    assert.equal(lunch?.remarks, 'Canteen, Tower B');
    assert.match(String(lunch?.end), /^\d{4}-/);

    await tap('Profile');
    await tap('Change Password');
    // Differs from the right password just in its capital letter, so the check must respect case.
    await enter('Enter old password', 'Demo');
    await enter('Enter new password', 'chiller7');
    await enter('Confirm new password', 'chiller7');
    await tap('Submit');
    // The text may be on the page more than once, and a locator with several matches would make
    // `waitFor` throw without `first`.
    await page.getByText('Invalid old password').first().waitFor();
    await enter('Enter old password', 'demo');
    tenant.faults.set('*', 'silent');
    await tap('Submit');
    await page.getByText('The password may have been changed.').waitFor();
    await tap('OK');
    tenant.faults.clear();
    // The fields are not filled again: the form must have kept its text through the unanswered
    // attempt.
    await tap('Submit');
    await page.getByText('Password Changed Successfully').waitFor();
    await tap('OK');
    await tap('Back');

    await logOut();
    await signIn('ravi', 'chiller7');
    await button(page, 'Facility Auditing Maintenance').waitFor();
    await logOut();
    await signIn('meera', 'demo');
    await page.getByText('MEERA NAIR', { exact: true }).waitFor();
    await page.getByLabel('Close: 64').waitFor();
    // `count` doesn't wait. It is read after this user's own numbers have appeared, because
    // earlier a zero could just mean that the tiles were not drawn yet.
    assert.equal(await button(page, 'Facility Auditing Maintenance').count(), 0);
    assert.deepEqual([errors, tenant.badRequests], [[], []]);
  } finally {
    await close();
  }
});

test('the second back on home leaves the app, by the browser’s button and by Escape', async () => {
  const { page, url, close } = await openApp({ user: 'ravi' });
  try {
    for (const back of [() => page.evaluate(() => history.back()), () => page.keyboard.press('Escape')]) {
      // Puts a known page before home in the history, so leaving the app shows as a URL that ends
      // in `labels`. Each way of going back gets this fresh start.
      await page.goto(`${url}north/labels`);
      await page.goto(url);
      await page.getByText('Hello,').click();
      await page.getByText('Back online!').waitFor({ state: 'hidden' });
      await back();
      await page.getByText('Press back again to exit App').waitFor();
      // The second back waits until the current history entry carries a state again; sent sooner,
      // it could run into the handling of the first.
      await page.waitForFunction(() => history.state !== null);
      await back();
      await page.waitForURL(/labels$/);
    }
  } finally {
    await close();
  }
});

test('the tiles stay inside a window that gets narrower', async () => {
  const { page, close } = await openApp({ user: 'ravi' });
  try {
    const tile = button(page, 'Work Orders');
    await tile.waitFor();
    await page.setViewportSize({ width: 280, height: phone.height });
    // A tile pushed out on the left would have a negative `x`. A tile without a box gives NaN,
    // which fails the comparison too.
    assert.ok(Number((await tile.boundingBox())?.x) > 0);
  } finally {
    await close();
  }
});
