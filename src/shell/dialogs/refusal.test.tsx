import { openPhone, press } from '@test/phone';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { useState } from 'react';

import { Button } from '../widgets/Button';
import { ScrollToField } from '../widgets/FieldScroll';
import { Mytextinput } from '../widgets/Mytextinput';
import { RefusableArea } from '../widgets/RefusableArea';
import { Screen } from '../widgets/Screen';
import { refuse } from './index';

const scrollToField = jest.fn();

function Form() {
  const [mail, setMail] = useState('farah');
  const [stars, setStars] = useState(0);
  return (
    <Screen title="Feedback">
      <ScrollToField value={scrollToField}>
        <Mytextinput name="email" title="Email" value={mail} onChangeText={setMail} />
      </ScrollToField>
      <RefusableArea name="rating" value={stars}>
        <Button title="Rate" onPress={() => setStars(5)} />
      </RefusableArea>
    </Screen>
  );
}

const routes = [{ name: 'home', getComponent: () => Form } as const, { name: 'map', getComponent: () => Form } as const];
const refuseField = (...refusal: [field: string, reason: string]) => act(async () => void refuse(refusal, () => {}));
const marks = (options = {}) => screen.queryAllByText(/^Invalid/, options);

test('the mark of a refused field disappears when the field changes, and when the form is accepted', async () => {
  await openPhone([{ name: 'home' }], routes);
  await refuseField('email', 'Invalid email');
  expect(screen.getByLabelText('Email')).toHaveProp('accessibilityHint', 'Invalid email');
  fireEvent.changeText(screen.getByLabelText('Email'), 'farah@example.com');
  expect(marks()).toEqual([]);

  await refuseField('rating', 'Invalid rating');
  expect(marks()).toHaveLength(1);
  await press('Rate');
  expect(marks()).toEqual([]);

  await refuseField('email', 'Invalid email');
  await act(async () => void refuse(undefined));
  expect(marks()).toEqual([]);
});

test('a covered screen with a field of the same name gets no mark', async () => {
  await openPhone([{ name: 'home' }, { name: 'map' }], routes);
  await refuseField('email', 'Invalid email');
  expect(marks({ includeHiddenElements: true })).toHaveLength(1);
  expect(screen.getByText('Invalid email')).toBeVisible();
});

test('a second refusal of the same field scrolls there again, and typing does not', async () => {
  await openPhone([{ name: 'home' }], routes);
  await refuseField('email', 'Invalid email');
  fireEvent.changeText(screen.getByLabelText('Email'), 'farah@');
  expect(scrollToField).toHaveBeenCalledTimes(1);
  await refuseField('email', 'Invalid email');
  await refuseField('email', 'Invalid email');
  expect(scrollToField).toHaveBeenCalledTimes(3);
});
