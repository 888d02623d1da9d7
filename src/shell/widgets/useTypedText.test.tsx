/*
 * Checks that an input inside nested dialogs is left alone while the user types, and is corrected
 * when its owner changes the text. It runs the real `TextInput` and spies on the native command
 * that sets the text, once for each of the two field components.
 */
import { openPhone } from '@test/phone';
import { act, screen } from '@testing-library/react-native';
import { useState, type ReactNode } from 'react';

import { Mytextinput } from './Mytextinput';
import { Panel } from './Panel';
import { Screen } from './Screen';
import { SearchField } from './SearchField';

// The real TextInput, which writes to the native field whenever its `value` differs from what was typed.
jest.unmock('react-native/Libraries/Components/TextInput/TextInput');
const { Commands } = require('react-native/Libraries/Components/TextInput/AndroidTextInputNativeComponent');

type Field = (props: { value: string; onChangeText(text: string): void }) => ReactNode;

test.each<[string, Field]>([
  ['a text field', (props) => <Mytextinput title="Part" {...props} />],
  ['a search field', (props) => <SearchField placeholder="Part" {...props} />],
])('%s in a dialog overwrites what was typed only when its owner changes it', async (_, field) => {
  function Page() {
    const [text, setText] = useState('');
    return (
      <Screen title="Page">
        <Panel title="Dialog">
          <Panel title="Nested dialog">{field({ value: text, onChangeText: (typed) => setText(typed.replace('!', '')) })}</Panel>
        </Panel>
      </Screen>
    );
  }
  await openPhone([{ name: 'home' }], [{ name: 'home', getComponent: () => Page }]);
  const write = jest.spyOn(Commands, 'setTextAndSelection').mockImplementation(() => {});
  write.mockClear();

  // Each event carries the whole text and a count one higher than before, as a native field
  // reports typing.
  for (const [index, text] of ['p', 'pu', 'pum', 'pum!'].entries()) {
    await act(async () => screen.getByLabelText('Part').props.onChange({ nativeEvent: { text, eventCount: index + 1 } }));
  }
  // The owner strips '!', so 'pum!' becomes 'pum' and is written back once. The first three texts
  // are accepted as typed and must cause no write.
  expect(write.mock.calls.map(([, , text]) => text)).toEqual(['pum']);
});
