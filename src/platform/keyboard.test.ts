import { renderHook } from '@testing-library/react-native';
import type { ScrollView, View } from 'react-native';

import { useFieldScroll } from './keyboard';

test('a field is scrolled to the middle of the view', () => {
  const { result } = renderHook(useFieldScroll);
  const [props = {}, scrollToField] = result.current;
  const scrollTo = jest.fn();
  Object.assign(props.scrollViewRef ?? {}, { current: { scrollTo } as Partial<ScrollView> });
  Object.assign(props.innerViewRef ?? {}, { current: {} });
  props.onLayout?.({ nativeEvent: { layout: { height: 500 } } } as never);
  scrollToField({ measureLayout: (_content, report) => report(0, 1000, 400, 100) } as Pick<View, 'measureLayout'> as View);
  expect(scrollTo).toHaveBeenCalledWith({ y: 800 });
});
