import assert from 'node:assert/strict';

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

/** The button on the top screen: covered screens stay in the document. */
export const topButton = (page: Page, name: string | RegExp) => page.getByRole('button', { name, exact: true }).last();

export async function pick(page: Page, label: string, name: string): Promise<void> {
  await topButton(page, new RegExp(`^${label}`)).click();
  await page.getByRole('option', { name }).click();
}

/** Draws on a signature pad, and resolves with the pad's width. */
export async function sign(page: Page, title: string): Promise<number> {
  const pad = page.getByRole('img', { name: title });
  await pad.scrollIntoViewIfNeeded();
  const { x, y, width } = (await pad.boundingBox()) ?? assert.fail('No signature pad');
  await page.mouse.move(x + 40, y + 70);
  await page.mouse.down();
  await page.mouse.move(x + 90, y + 25, { steps: 5 });
  await page.mouse.move(x + 200, y + 80, { steps: 5 });
  await page.mouse.up();
  return width;
}

/** A JPEG of the size that phones take, drawn by the page itself. */
export async function phonePhoto(page: Page): Promise<Buffer> {
  const address = await page.evaluate(() => {
    const canvas = Object.assign(document.createElement('canvas'), { width: 4000, height: 3000 });
    const pen = canvas.getContext('2d');
    for (let row = 0; pen && row < 3000; row += 20) {
      pen.fillStyle = `hsl(${row % 360} 70% 50%)`;
      pen.fillRect(0, row, 4000, 20);
    }
    return canvas.toDataURL('image/jpeg');
  });
  return Buffer.from(address.slice(address.indexOf(',') + 1), 'base64');
}

/** Adds a photo from the gallery, and waits until the tenant has it. `tile` is the name of its square. */
export async function addPhoto(page: Page, list: string, tile: string, buffer: Buffer): Promise<void> {
  await topButton(page, list).click();
  const chooser = page.waitForEvent('filechooser');
  await topButton(page, 'Choose from Gallery').click();
  await (await chooser).setFiles({ name: 'pump.jpg', mimeType: 'image/jpeg', buffer });
  await topButton(page, `Remove ${tile}`).waitFor();
}

/** Like `pick`, with the exact names of the field and the option. */
export async function choose(page: Page, field: string, name: string): Promise<void> {
  await button(page, field).click();
  await page.getByRole('option', { name, exact: true }).click();
}
