import { useRef, useState } from 'react';
import type { LayoutChangeEvent, ScrollView, ScrollViewProps } from 'react-native';

import { space } from '@/shell/theme/look';
import { moderatescale, responsiveWidth } from '@/shell/theme/scaling';

const gap = space.part;
const usualSize = moderatescale(76);

/** The photo size at which a strip's edge cuts through a photo, which shows that there are more. */
function sizeFor(stripWidth: number): number {
  const fitting = stripWidth / (usualSize + gap);
  const whole = Math.floor(fitting);
  const part = Math.min(Math.max(fitting - whole, 0.3), 0.7);
  return (stripWidth - whole * gap) / (whole + part);
}

/** The photo size of a strip, and the means to scroll it. The square that adds a photo stays in view before the others. */
export function usePhotoScroll(canAdd: boolean) {
  const scrollView = useRef<ScrollView>(null);
  const offset = useRef(0);
  // Most strips are in a card of a page. Any other width is known after the first layout.
  const [width, setWidth] = useState(responsiveWidth(95) - 2 * space.card);
  const size = sizeFor(width);
  const scroll: ScrollViewProps & { ref: typeof scrollView } = {
    ref: scrollView,
    onScroll: ({ nativeEvent }) => void (offset.current = nativeEvent.contentOffset.x),
    scrollEventThrottle: 16,
  };
  return {
    size,
    scroll,
    onLayout: ({ nativeEvent: { layout } }: LayoutChangeEvent) => setWidth(layout.width - 2 * space.card),
    /** Scrolls to a square that is out of sight, with a part of its neighbour. */
    reveal: (index: number) => {
      const left = index * (size + gap);
      const visibleWidth = canAdd ? width - size - gap : width;
      const x = Math.max(0, Math.min(Math.max(offset.current, left + 1.3 * size + gap - visibleWidth), left - gap - 0.3 * size));
      if (x !== offset.current) scrollView.current?.scrollTo({ x });
    },
  };
}
