import { act } from '@testing-library/react-native';
import { State } from 'react-native-gesture-handler';
import { fireGestureHandler, getByGestureTestId } from 'react-native-gesture-handler/jest-utils';

jest.mock('react-native-svg/lib/commonjs/fabric/NativeSvgViewModule', () => ({
  __esModule: true,
  default: { toDataURL: (_view: unknown, _options: unknown, give: (png: string) => void) => give(btoa(mockDrawing)) },
}));

let mockDrawing = 'signature';

/** Draws a stroke on the signature pad with this title. `content` stands in for the picture that is saved. */
export function sign(title = 'Technician Signature *', content = 'signature') {
  mockDrawing = content;
  return act(async () =>
    fireGestureHandler(getByGestureTestId(title), [
      { state: State.BEGAN, x: 10, y: 20 },
      { state: State.ACTIVE, x: 30, y: 40 },
      { state: State.END, x: 60, y: 20 },
    ]),
  );
}
