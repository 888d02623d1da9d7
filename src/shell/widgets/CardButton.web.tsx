import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

import type { CardButtonProps } from './CardButton';

/** In a browser a button's label hides the text inside it from screen readers, so the button lies over the content instead. */
export function CardButton({ style, children, ...button }: CardButtonProps) {
  const [pressed, setPressed] = useState(false);
  return (
    <View style={style?.({ pressed })}>
      {children}
      <Pressable {...button} role="button" onPressIn={() => setPressed(true)} onPressOut={() => setPressed(false)} style={styles.button} />
    </View>
  );
}

const styles = StyleSheet.create({ button: { position: 'absolute', inset: 0, zIndex: 1 } });
