// Nothing has a size in a test. Lists draw the rows that fit, so they are told one: three cards on a screen.
const path = '@shopify/flash-list/dist/recyclerview/utils/measureLayout';
const size = (height) => () => ({ x: 0, y: 0, width: 400, height });

jest.mock(path, () => ({
  ...jest.requireActual(path),
  measureParentSize: size(900),
  measureFirstChildLayout: size(900),
  measureItemLayout: size(300),
}));

// A calendar draws its months as soon as it knows its size.
jest.mock(
  'react-native-paper-dates/lib/commonjs/Date/AutoSizer',
  () =>
    ({ children }) =>
      children({ width: 400, height: 400 }),
);
