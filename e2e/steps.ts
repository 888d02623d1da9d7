import type { Page } from 'playwright-core';

export const button = (page: Page, name: string) => page.getByRole('button', { name, exact: true });

export async function enterKey(page: Page, key: string): Promise<void> {
  await page.getByLabel('Enter your entity key').fill(key);
  await button(page, 'Submit').click();
}

export async function enterUser(page: Page, name: string, password: string): Promise<void> {
  await page.getByLabel('User Name').fill(name);
  await page.getByLabel('Password', { exact: true }).fill(password);
  await button(page, 'Login').click();
}

/** Signs in through the UI, from the first screen to home. */
export async function signIn(page: Page, name: string): Promise<void> {
  await enterKey(page, 'north');
  await enterUser(page, name, 'demo');
  await page.getByText('Hello,').waitFor();
}
