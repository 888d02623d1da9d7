import type { ComponentProps } from 'react';
import { View, type LayoutChangeEvent } from 'react-native';

import { log } from '@/platform/log';

/**
 * The cell of a FlashList. Layout events are asynchronous, so one can arrive for a row that a search or reload has
 * just removed, and FlashList then throws "index out of bounds".
 */
export function ListCell({ index: _index, onLayout, ...view }: ComponentProps<typeof View> & { index: number }) {
  const measure = (event: LayoutChangeEvent) => {
    try {
      if (onLayout) onLayout(event);
    } catch (failure) {
      log('Layout of a removed row', failure);
    }
  };
  return <View {...view} onLayout={measure} />;
}
