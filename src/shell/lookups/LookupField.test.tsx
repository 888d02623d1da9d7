import { openPhone, press } from '@test/phone';
import { act, fireEvent, screen } from '@testing-library/react-native';

import { noAnswer } from '../dialogs';
import { readAnswer, type Answer } from '../service/answers';
import { Screen } from '../widgets/Screen';
import { LookupField } from './LookupField';

type Row = { id: number; name: string };

const floors = (from: number, count: number) =>
  readAnswer<Row>({
    Output: { status: { code: 200 }, data: Array.from({ length: count }, (_, at) => ({ id: from + at, name: `Level ${from + at}` })) },
  });
const lost = readAnswer<Row>(undefined);
const names = () => screen.queryAllByRole('option').map((row) => row.props.accessibilityLabel);

/** The field's requests, which a test answers one by one. */
const requests: { page: number; search?: string; resolve(answer: Answer<Row>): void }[] = [];
const answer = (at: number, given: Answer<Row>) => act(async () => requests[at]?.resolve(given));
const onTake = jest.fn();

const Form = ({ cachedRows }: { cachedRows?: readonly Row[] }) => (
  <Screen title="Form">
    <LookupField<Row>
      label="Floor"
      title="Floors"
      value=""
      placeholder="Select Floor"
      idColumn="id"
      nameColumn="name"
      search="service"
      paged
      ask={(page, search) => new Promise((resolve) => requests.push({ page, search, resolve }))}
      onChoose={jest.fn()}
      cachedRows={cachedRows}
      freeText={{ icon: { name: 'send' }, label: 'Use text', onlyWithoutRows: true, onTake }}
    />
  </Screen>
);

async function openList(cachedRows?: readonly Row[]) {
  requests.length = 0;
  await openPhone([{ name: 'home' }], [{ name: 'home', getComponent: () => () => <Form cachedRows={cachedRows} /> }]);
  await press('Floor');
}
beforeEach(() => openList());

test('a failed load shows its message instead of an empty list, and a failed page is requested again', async () => {
  await answer(0, lost);
  expect(screen.getByText(noAnswer)).toBeOnTheScreen();
  expect(screen.queryByLabelText('No data')).toBeNull();

  await press('Try again');
  await answer(1, floors(1, 10));
  const reachEnd = () => act(async () => fireEvent(screen.getAllByRole('option')[0]!, 'endReached'));
  await reachEnd();
  await answer(2, lost);
  await reachEnd();
  expect(requests).toHaveLength(3);
  await press('Try again');
  expect(requests.map(({ page }) => page)).toEqual([1, 1, 2, 2]);
});

test('the next page is requested with the search text, without blanks around it', async () => {
  fireEvent.changeText(screen.getByLabelText('Search'), ' Le ');
  await answer(1, floors(1, 10));
  await act(async () => fireEvent(screen.getAllByRole('option')[0]!, 'endReached'));
  expect(requests.at(-1)).toMatchObject({ page: 2, search: 'Le' });
});

test('the latest search wins, and a text without rows can be taken as typed', async () => {
  await answer(0, floors(1, 2));
  expect(screen.queryByLabelText('Use text')).toBeNull();
  fireEvent.changeText(screen.getByLabelText('Search'), 'Le');
  fireEvent.changeText(screen.getByLabelText('Search'), 'Ledge');
  await answer(2, floors(0, 0));
  await answer(1, floors(1, 2));
  expect(names()).toEqual([]);

  await press('Use text');
  expect(onTake).toHaveBeenCalledWith('Ledge');
  expect(screen.queryByLabelText('Search')).toBeNull();
});

test('rows that are known keep their places when the answers come', async () => {
  screen.unmount();
  await openList([3, 1, 12].map((id) => ({ id, name: `Level ${id}` })));
  expect(names()).toEqual(['Level 3', 'Level 1', 'Level 12']);
  await answer(0, floors(1, 12));
  expect(names().slice(0, 4)).toEqual(['Level 3', 'Level 1', 'Level 12', 'Level 2']);

  fireEvent.changeText(screen.getByLabelText('Search'), '1');
  expect(names()).toEqual(['Level 1', 'Level 12', 'Level 10', 'Level 11']);
  await answer(1, floors(10, 4));
  expect(names()).toEqual(['Level 12', 'Level 10', 'Level 11', 'Level 13']);
});
