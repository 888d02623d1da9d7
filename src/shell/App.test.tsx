import { openPhone, page } from '@test/phone';
import { act, screen } from '@testing-library/react-native';
import { DeviceEventEmitter } from 'react-native';

import { isCurrentRoute } from './navigation';
import { Screen } from './widgets/Screen';

// The real provider, on a start without window metrics.
jest.mock('react-native-safe-area-context', () => ({
  ...jest.requireActual('react-native-safe-area-context'),
  initialWindowMetrics: null,
}));

test("the back key reaches the page's handler before the navigator, also when the insets arrive late", async () => {
  const onBack = jest.fn();
  const Work = () => (
    <Screen title="Work" onBack={onBack}>
      {null}
    </Screen>
  );
  await openPhone(
    [{ name: 'home' }, { name: 'BdmAnalysis' }],
    [
      { name: 'home', getComponent: page('Home') },
      { name: 'BdmAnalysis', getComponent: () => Work },
    ],
  );
  const [provider] = screen.UNSAFE_root.findAll(({ props }) => props.onInsetsChange !== undefined);
  await act(async () => provider!.props.onInsetsChange({ nativeEvent: { insets: { top: 24, right: 0, bottom: 0, left: 0 } } }));

  act(() => DeviceEventEmitter.emit('hardwareBackPress'));
  expect(onBack).toHaveBeenCalledTimes(1);
  expect(isCurrentRoute('BdmAnalysis')).toBe(true);
});
