// Tests have no layout, so give lists a fixed size: three cards per screen, below the empty first row.
const path = '@shopify/flash-list/dist/recyclerview/utils/measureLayout';
const size = (height) => () => ({ x: 0, y: 0, width: 400, height });

jest.mock(path, () => ({
  ...jest.requireActual(path),
  measureParentSize: size(1200),
  measureFirstChildLayout: size(1200),
  measureItemLayout: size(300),
}));

// The calendar renders its months only once it has a size.
jest.mock(
  'react-native-paper-dates/lib/commonjs/Date/AutoSizer',
  () =>
    ({ children }) =>
      children({ width: 400, height: 400 }),
);
