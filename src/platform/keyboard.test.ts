import { renderHook } from '@testing-library/react-native';
import type { ScrollView, View } from 'react-native';

import { useFieldScroll } from './keyboard';

test.each([
  ['in the middle', 1000, 800],
  ['near the top', 100, 0],
  ['near the end', 1950, 1500],
])('a field %s of the content is scrolled to without leaving the content', (_place, top, offset) => {
  const { result } = renderHook(useFieldScroll);
  const [props = {}, scrollToField] = result.current;
  const scrollTo = jest.fn();
  Object.assign(props.scrollViewRef ?? {}, { current: { scrollTo } as Partial<ScrollView> });
  Object.assign(props.innerViewRef ?? {}, { current: {} });
  props.onContentSizeChange?.(400, 2000);
  props.onLayout?.({ nativeEvent: { layout: { height: 500 } } } as never);
  scrollToField({ measureLayout: (_content, report) => report(0, top, 400, 100) } as Pick<View, 'measureLayout'> as View);
  expect(scrollTo).toHaveBeenCalledWith({ y: offset });
});
