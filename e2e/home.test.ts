import assert from 'node:assert/strict';
import test from 'node:test';

import { activities } from '../tenant/modules/activity';
import { openApp } from './browser';

test('a day with home: figures, a break over a restart, a new password, and the next user', async () => {
  const { tenant, page, errors, close } = await openApp();
  const button = (name: string) => page.getByRole('button', { name, exact: true });
  const enter = (label: string, text: string) => page.getByLabel(label, { exact: true }).fill(text);
  const signIn = async (login: string, password: string) => {
    await enter('User Name', login);
    await enter('Password', password);
    await button('Login').click();
    await page.getByText('Hello,').waitFor();
  };
  const logOut = async () => {
    await button('Log out').click();
    await button('Yes').click();
    await page.getByText('logged out sucessfully').waitFor();
    await button('OK').click();
  };
  const noAnswer = page.getByText('No response from the server. Please try again !');

  try {
    await page.getByRole('textbox').fill('north');
    await button('Submit').click();
    await signIn('ravi', 'demo');
    await page.getByText('281/432').waitFor();
    await page.getByLabel('StandBy: 22').waitFor();

    await button('My Activity').click();
    await page.getByText('Lunch Break').click();
    await enter('Remarks', 'Canteen, Tower B');
    tenant.faults.set('*', 'silent');
    await button('Start').click();
    await page.getByText('No Internet!!!').waitFor();
    await button('OK').click();
    tenant.faults.clear();
    await button('Start').click();
    const started = page.getByText('Break Started at : ');
    const start = await started.textContent();
    await page.waitForTimeout(1500);
    await page.reload();
    await started.waitFor();
    assert.equal(await started.textContent(), start);
    assert.notEqual(await page.getByRole('timer').textContent(), '00:00:00');

    tenant.faults.set('*', 'silent');
    await button('Stop').click();
    await noAnswer.waitFor();
    tenant.faults.clear();
    await button('Stop').click();
    await started.waitFor({ state: 'detached' });
    const [lunch] = activities(tenant.organisations.get('north')!.organisation);
    assert.equal(lunch?.remarks, 'Canteen, Tower B');
    assert.match(String(lunch?.end), /^\d{4}-/);

    await button('Profile').click();
    await button('Change Password').click();
    await enter('Enter old password', 'Demo');
    await enter('Enter new password', 'chiller 7');
    await enter('Confirm new password', 'chiller7');
    await button('Submit').click();
    await page.getByText('Invalid old password').waitFor();
    await enter('Enter old password', 'demo');
    tenant.faults.set('*', 'silent');
    await button('Submit').click();
    await noAnswer.waitFor();
    tenant.faults.clear();
    await button('Submit').click();
    await page.getByText('Password Changed Successfully').waitFor();
    await button('OK').click();
    await button('Back').click();

    await logOut();
    await signIn('meera', 'demo');
    await page.getByText('MEERA NAIR', { exact: true }).waitFor();
    await page.getByLabel('Close: 64').waitFor();
    assert.equal(await button('Facility Auditing Maintenance').count(), 0);
    await logOut();
    await signIn('ravi', 'chiller7');
    await button('Facility Auditing Maintenance').waitFor();
    assert.deepEqual([errors, tenant.mistakes], [[], []]);
  } finally {
    await close();
  }
});
