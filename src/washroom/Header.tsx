import { Pressable, StyleSheet } from 'react-native';

import { moderatescale } from '@/shell/theme/scaling';
import { BackButton } from '@/shell/widgets/BackButton';
import { IconButton } from '@/shell/widgets/IconButton';
import { Navebar } from '@/shell/widgets/Navebar';

export type HeaderProps = {
  /** Always the back chevron, drawn as on every other screen. */
  leftIcon: 'chevron-left';
  title: string;
  /** Without it the right end is empty, but still takes a press. */
  rightIcon?: 'sort-variant';
  /** What the right end does, for a screen reader. */
  rightLabel?: string;
  leftBtnClick(): void;
  rightBtnClick?(): void;
};

/** The header bar of the washroom screens. */
export function Header({ title, rightIcon, rightLabel = 'Sort', leftBtnClick, rightBtnClick }: HeaderProps) {
  const pressRight = () => rightBtnClick?.();
  const right = rightIcon ? (
    <IconButton icon={{ name: rightIcon }} size={30} label={rightLabel} onBlue onPress={pressRight} />
  ) : (
    rightBtnClick && <Pressable role="button" accessibilityLabel={rightLabel} onPress={pressRight} style={styles.empty} />
  );
  return <Navebar title={title} left={<BackButton onPress={leftBtnClick} />} right={right} />;
}

const styles = StyleSheet.create({ empty: { width: moderatescale(44), height: moderatescale(44) } });
