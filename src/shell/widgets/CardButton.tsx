import type { ReactNode } from 'react';
import { Pressable, type PressableProps, type StyleProp, type ViewStyle } from 'react-native';

export type CardButtonProps = Omit<PressableProps, 'style' | 'children' | 'role' | 'onPressIn' | 'onPressOut'> & {
  style?(state: { pressed: boolean }): StyleProp<ViewStyle>;
  children: ReactNode;
};

/** A card, tile or field that is one button as a whole and shows more text than its label. It must not contain other controls. */
export const CardButton = (props: CardButtonProps) => <Pressable role="button" {...props} />;
