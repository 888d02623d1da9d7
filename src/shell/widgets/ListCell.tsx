import type { RefObject } from 'react';
import { View, type LayoutChangeEvent, type ViewProps } from 'react-native';

import { log } from '@/platform/log';
import { useRowOrder } from '@/platform/rowOrder';

type Props = ViewProps & { ref?: RefObject<View | null>; index: number };

/**
 * The cell of a FlashList. Layout events are asynchronous, so one can arrive for a row that a search or reload has
 * just removed, and FlashList then throws "index out of bounds".
 */
export function ListCell({ index, ref, onLayout, ...view }: Props) {
  useRowOrder(ref, index);
  const measure = (event: LayoutChangeEvent) => {
    try {
      if (onLayout) onLayout(event);
    } catch (failure) {
      log('Layout of a removed row', failure);
    }
  };
  return <View {...view} ref={ref} onLayout={measure} />;
}
