import { openPhone, page, press } from '@test/phone';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { useState } from 'react';

import { isCurrentRoute, openRoute } from '../navigation';
import { Button } from '../widgets/Button';
import { Screen } from '../widgets/Screen';
import { Sheet } from '../widgets/Sheet';
import { pressBackKey } from './backKey';
import { alert, confirm, showToast } from './index';

const left = jest.fn();

function Page() {
  const [open, setOpen] = useState(false);
  const openLate = () => {
    void alert('Please wait');
    setTimeout(() => setOpen(true));
  };
  return (
    <Screen title="Page" onBack={left}>
      <Button title="Open" onPress={openLate} />
      {open && (
        <Sheet title="Root Cause" onClose={() => setOpen(false)}>
          {null}
        </Sheet>
      )}
    </Screen>
  );
}

const back = () => act(async () => void pressBackKey());
const sheet = () => screen.queryByText('Root Cause', { includeHiddenElements: true });

beforeEach(async () => {
  left.mockClear();
  await openPhone(
    [{ name: 'map' }],
    [
      { name: 'map', getComponent: () => Page },
      { name: 'home', getComponent: page('Home') },
    ],
  );
});

test('confirmations are queued, and only the yes button resolves to true', async () => {
  const answers: unknown[] = [];
  await act(async () => {
    void alert('Saved').then(() => answers.push('read'));
    void confirm({ title: 'Standby ?', yes: 'Yes', no: 'No' }).then((yes) => answers.push(yes));
    void confirm({ title: 'Close ?', yes: 'Yes', no: 'No' }).then((yes) => answers.push(yes));
  });
  expect(screen.queryByText('Standby ?')).toBeNull();
  await back();
  expect(answers).toEqual([]);
  await press('OK');
  await press('No');
  expect(screen.getByText('Close ?')).toBeVisible();
  await press('Yes');
  expect(answers).toEqual(['read', false, true]);
});

test('a screen reader sees only the topmost layer', async () => {
  const found = () => [screen.queryByRole('button', { name: 'Open' }), screen.queryByText('Root Cause')].map(Boolean);
  await press('Open');
  await screen.findByText('Root Cause', { includeHiddenElements: true });
  expect(found()).toEqual([false, false]);
  await press('OK');
  expect(found()).toEqual([false, true]);
  await press('Close');
  expect(found()).toEqual([true, false]);
});

test('the back key closes the topmost layer, one at a time', async () => {
  await press('Open');
  await screen.findByText('Root Cause', { includeHiddenElements: true });
  await back();
  expect(sheet()).not.toBeNull();
  await press('OK');
  await back();
  expect(sheet()).toBeNull();
  expect(left).not.toHaveBeenCalled();
  await back();
  expect(left).toHaveBeenCalledTimes(1);
});

test('the back key closes the top screen, not a sheet that a slow answer has opened below it', async () => {
  act(() => openRoute('home'));
  fireEvent.press(screen.getByText('Open', { includeHiddenElements: true }));
  await screen.findByText('Root Cause', { includeHiddenElements: true });
  await press('OK');
  await back();
  expect([isCurrentRoute('map'), sheet() !== null]).toEqual([true, true]);
  await back();
  expect(sheet()).toBeNull();
});

test('a new toast replaces the previous one and restarts the timer', () => {
  jest.useFakeTimers();
  act(() => showToast('First'));
  act(() => void jest.advanceTimersByTime(2000));
  act(() => showToast('Second'));
  expect(screen.queryByText('First')).toBeNull();
  act(() => void jest.advanceTimersByTime(2400));
  expect(screen.getByText('Second')).toBeVisible();
  act(() => void jest.advanceTimersByTime(100));
  expect(screen.queryByText('Second')).toBeNull();
  jest.useRealTimers();
});
