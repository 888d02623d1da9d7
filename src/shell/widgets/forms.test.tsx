/*
 * Tests two behaviours of a page with inputs: Enter moving the focus between text fields, and a
 * view padding itself by the height of the open keyboard. Both tests mount a single page through
 * `show` and then feed it the events by hand.
 */
import { openPhone } from '@test/phone';
import { act, fireEvent, screen } from '@testing-library/react-native';
import { DeviceEventEmitter, TextInput } from 'react-native';

import { AboveKeyboard } from './AboveKeyboard';
import { Mytextinput } from './Mytextinput';
import { Screen } from './Screen';

const show = (Page: () => React.JSX.Element) => openPhone([{ name: 'home' }], [{ name: 'home', getComponent: () => Page }]);

test('Enter moves to the next editable field', async () => {
  await show(() => (
    <Screen title="Form">
      <Mytextinput title="Name" value="" />
      <Mytextinput title="Code" value="" editable={false} />
      <Mytextinput title="Phone" value="" />
    </Screen>
  ));
  const focus = jest.spyOn(TextInput.prototype, 'focus');
  // Submitting Name skips Code, which is not editable, and focuses Phone. No field follows Phone,
  // so its own submit adds no further focus call.
  fireEvent(screen.getByLabelText('Name'), 'submitEditing');
  fireEvent(screen.getByLabelText('Phone'), 'submitEditing');
  expect(focus.mock.contexts.map((input) => (input as TextInput).props.accessibilityLabel)).toEqual(['Phone']);
});

test('a view that mounts while the keyboard is open makes room for it, and gives the room back', async () => {
  // Sent before the page is mounted, so a listener that the view adds on mounting would come too
  // late for the 300.
  DeviceEventEmitter.emit('keyboardDidShow', { endCoordinates: { height: 300 } });
  await show(() => <AboveKeyboard accessibilityLabel="Sheet" />);
  expect(screen.getByLabelText('Sheet')).toHaveStyle({ paddingBottom: 300 });
  act(() => DeviceEventEmitter.emit('keyboardDidHide', { endCoordinates: { height: 0 } }));
  expect(screen.getByLabelText('Sheet')).toHaveStyle({ paddingBottom: 0 });
});
