import { fireEvent, screen } from '@testing-library/react-native';

import { retryUntil, untilIdle } from '../badConnection';
import { button, tap } from '../controls';
import { press } from '../phone';
import { takePhoto } from './media';

/** Choices that belong together, by the label of their row. */
export const pumpChoices = {
  Division: 'HVAC',
  Discipline: 'Mechanical',
  Priority: 'High',
  Condition: 'Good',
  Status: 'Active',
  Make: 'Brackwater Pumps',
  Model: 'BW 80-250',
  Location: 'Northgate',
  Building: 'Tower B, Central Plant',
  Floor: 'Basement 2',
  Spot: 'Pump room',
};

export async function searchAssets(text: string): Promise<void> {
  fireEvent.changeText(await screen.findByLabelText('Search by Asset Name'), text);
  await untilIdle();
}

/** From the list to the sheet of an asset. */
export async function openAsset(name: string): Promise<void> {
  fireEvent.press(await screen.findByRole('button', { name: new RegExp(`^Asset ${name},`) }));
  await untilIdle();
}

/** Takes a picture in the sheet and retries until it is saved. `position` is its place in the grid. */
export function addAssetPicture(fileName: string, position: number): Promise<void> {
  const failed = `Asset Images ${position} is not saved. Try again`;
  return retryUntil(
    (attempt) => (attempt === 0 ? takePhoto('Add Asset Images', fileName) : press(failed)),
    () => button(`Remove Asset Images ${position}`) && !button(failed),
  );
}

/** Removes the last picture of the grid, and does so again when it comes back. */
export async function removeLastAssetPicture(position: number): Promise<void> {
  const remove = `Remove Asset Images ${position}`;
  await retryUntil(
    async () => {
      await press(remove);
      await press('Yes');
      await untilIdle();
    },
    () => button('Add Asset Images') && !button(remove),
  );
}

export async function chooseMasterData(label: string, value: string): Promise<void> {
  await press(`Select ${label} *`);
  await tap('option', value);
}

/** Fills the empty new-asset form. */
export async function fillNewAsset(name: string, choices = pumpChoices): Promise<void> {
  fireEvent.changeText(await screen.findByLabelText('Asset Name *'), name);
  for (const [label, value] of Object.entries(choices)) await chooseMasterData(label, value);
}

/** From the list through the new-asset form and back. */
export async function registerNewAsset(name: string): Promise<void> {
  await press('Add Asset');
  await fillNewAsset(name);
  await retryUntil(
    () => press('Add Asset'),
    () => screen.queryByText('Asset Details Saved'),
  );
  await press('Ok');
}
