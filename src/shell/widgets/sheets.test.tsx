/*
 * Exercises the pick list, the filter sheet, the create sheet and the plain `Sheet` as content of
 * a page on a test phone. `show` mounts the content on the page `map` and registers
 * `Complaintlist` as a target to navigate to. `press` and `names` find controls by role and
 * accessible name, so the tests depend on what assistive technology is told and not on the layout.
 */
import { openPhone, page } from '@test/phone';
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native';
import { useState, type ReactNode } from 'react';
import { AccessibilityInfo, Platform } from 'react-native';
import type { ReactTestInstance } from 'react-test-renderer';

import { navigation } from '../navigation';
import { CreateNewSheet } from './CreateNewSheet';
import { FilterBottomsheet } from './FilterBottomsheet';
import { PickSheet } from './PickSheet';
import { Screen } from './Screen';
import { Sheet } from './Sheet';

const show = (content: ReactNode) =>
  openPhone(
    [{ name: 'map' }],
    [
      { name: 'map', getComponent: () => () => <Screen title="Page">{content}</Screen> },
      { name: 'Complaintlist', getComponent: page('Tickets') },
    ],
  );
/**
 * Takes the first match, since controls can share a name, as the two `Filter by Location`
 * checkboxes do. The async `act` also lets state updates from promises that the press has started
 * go through before the test continues.
 */
const press = (name: string | RegExp, role: 'button' | 'option' | 'tab' | 'checkbox' = 'button') =>
  act(async () => void fireEvent.press(screen.getAllByRole(role, { name })[0]!));
const names = () => screen.queryAllByRole('option').map((row) => row.props.accessibilityLabel);

/**
 * The index becomes the `id`, so `chosen={2}` means 'Loose belt' and `causes[5]` is 'Seal
 * missing'.
 */
const causes = ['Worn shaft seal', 'Blocked filter', 'Loose belt', 'Tripped breaker', 'Low pressure', 'Seal missing', 'Rust'].map(
  (name, id) => ({ id, name }),
);
const pick = { title: 'Root Cause', idOf: (row: (typeof causes)[0]) => row.id, nameOf: (row: (typeof causes)[0]) => row.name };

test('a pick list filters its own rows', async () => {
  const onChoose = jest.fn();
  await show(<PickSheet {...pick} rows={causes} chosen={2} onChoose={onChoose} onClose={jest.fn()} />);
  expect(screen.getByRole('option', { selected: true })).toHaveAccessibleName('Loose belt');
  // The padded capitals show that the search trims and ignores case: ' SEAL ' finds the word at
  // the end of one name and at the start of another.
  fireEvent.changeText(screen.getByLabelText('Search'), ' SEAL ');
  expect(names()).toEqual(['Worn shaft seal', 'Seal missing']);
  await press('Seal missing', 'option');
  expect(onChoose).toHaveBeenCalledWith(causes[5]);
});

test('a pick list opens with a full screen of rows, so that none moves under a finger', async () => {
  const rows = Array.from({ length: 18 }, (_, id) => ({ id, name: `Room ${id}` }));
  await show(<PickSheet {...pick} rows={rows} onChoose={jest.fn()} onClose={jest.fn()} />);
  // Counted without sending a scroll or layout event, so all 18 rows have to be there without the
  // list being moved.
  expect(names()).toHaveLength(rows.length);
});

test('a server-side pick list passes the search on, shows every returned row and loads the next page at its end', async () => {
  const onEnd = jest.fn();
  const onSearch = jest.fn();
  await show(<PickSheet {...pick} rows={causes} onSearch={onSearch} onEnd={onEnd} onChoose={jest.fn()} onClose={jest.fn()} />);
  fireEvent.changeText(screen.getByLabelText('Search'), 'pump');
  expect(onSearch).toHaveBeenCalledWith('pump');
  // None of the seven names contains 'pump'. That they all stay shows that the sheet leaves the
  // filtering to its owner once `onSearch` is given.
  expect(names()).toHaveLength(causes.length);
  // Switched on before the events, so that a timer started in answer to them is caught and can be
  // run below.
  jest.useFakeTimers();
  // `fireEvent` looks for a handler from the element upwards, so the first row serves to reach the
  // list around it. Content of 700 in a window of 300, scrolled by 400, is exactly at its end.
  fireEvent(screen.getAllByRole('option')[0]!, 'contentSizeChange', 300, 700);
  fireEvent.scroll(screen.getAllByRole('option')[0]!, {
    nativeEvent: { contentOffset: { y: 400 }, contentSize: { height: 700, width: 300 }, layoutMeasurement: { height: 300, width: 300 } },
  });
  act(() => jest.runOnlyPendingTimers());
  jest.useRealTimers();
  expect(onEnd).toHaveBeenCalled();
});

test("the filter sheet shows a category's checkboxes and keeps the selection while closed", async () => {
  const categories = ['Division', 'Building', 'Location', 'Contract'].map((title, index) => ({ id: index + 1, title }));
  const closed = jest.fn();
  // Lets the test hide and reopen the sheet while `Host` stays mounted. The sheet's own close
  // callback is a bare mock that leaves `shown` alone.
  let setShown!: (shown: boolean) => void;
  function Host() {
    const [shown, set] = useState(true);
    setShown = set;
    return <FilterBottomsheet showsheet={shown} callbottomsheet={closed} categories={categories} />;
  }
  await show(<Host />);
  await press('Location', 'tab');
  expect(screen.getAllByRole('checkbox', { name: 'Filter by Location' })).toHaveLength(2);
  await press('Filter by Location', 'checkbox');
  act(() => setShown(false));
  expect(screen.queryByRole('checkbox')).toBeNull();
  act(() => setShown(true));
  // Of the two checkboxes for Location one was ticked before hiding, and that one must still be
  // ticked after reopening.
  expect(screen.getAllByRole('checkbox', { checked: true })).toHaveLength(1);

  for (const [button, message] of [
    ['Apply', 'Apply'],
    ['Remove Division', 'Close  Division'],
  ] as const) {
    await press(button);
    expect(screen.getByRole('heading', { name: message })).toBeVisible();
    await press('OK');
  }
  // Covers everything up to here: ticking, hiding through the prop, Apply and Remove Division must
  // not call the owner's callback. The Close button must, and just once.
  expect(closed).not.toHaveBeenCalled();
  await press('Close');
  expect(closed).toHaveBeenCalledTimes(1);
});

test('the create sheet opens a page and closes; entries without a target are not buttons', async () => {
  const close = jest.fn();
  await show(<CreateNewSheet showsheet callbottomsheet={close} />);
  expect(screen.queryByRole('button', { name: /SLA|Material/ })).toBeNull();
  await press(/Create Ticket/);
  expect(navigation.getCurrentRoute()?.name).toBe('Complaintlist');
  expect(close).toHaveBeenCalledTimes(1);
});

// `heard` keeps the order across two channels: an announcement adds its plain text, an
// accessibility event adds 'moves to' and the element's name. With a `label` instead of a title,
// iOS is expected to use both, the move first.
test.each([
  ['android', { title: 'Audio' }, ['Audio']],
  ['ios', { title: 'Audio' }, ['moves to Audio']],
  ['ios', { label: 'Menu' }, ['moves to Menu', 'Menu']],
] as const)('on %s the screen reader hears once that a sheet with %j has opened', async (system, names, heard) => {
  jest.replaceProperty(Platform, 'OS', system);
  const said: string[] = [];
  jest.mocked(AccessibilityInfo.announceForAccessibilityWithOptions).mockImplementation((text) => void said.push(text));
  jest.mocked(AccessibilityInfo.sendAccessibilityEvent).mockImplementation((element) => {
    // An element without a label of its own is named by its children, as a title text is.
    const { props } = element as unknown as ReactTestInstance;
    said.push(`moves to ${props.accessibilityLabel ?? props.children}`);
  });
  await show(
    <Sheet {...names} onClose={jest.fn()}>
      {null}
    </Sheet>,
  );
  // Waits because the announcement may follow the mount. Comparing the whole array also catches a
  // repeated or misplaced entry.
  await waitFor(() => expect(said).toEqual(heard));
});
