import { createContext } from 'react';
import { ScrollView, type ScrollViewProps, type View } from 'react-native';

import { useFieldScroll } from '@/platform/keyboard';

/** Scrolls to a field in the nearest `FieldScroll`. */
export const ScrollToField = createContext((_field: View): void => {});

/** A scroll view for fields: keeps the focused one above the keyboard, and scrolls to a refused one. */
export function FieldScroll({ children, ...props }: ScrollViewProps) {
  const [fieldScroll, scrollToField] = useFieldScroll();
  return (
    <ScrollView keyboardShouldPersistTaps="handled" {...props} {...fieldScroll}>
      <ScrollToField value={scrollToField}>{children}</ScrollToField>
    </ScrollView>
  );
}
