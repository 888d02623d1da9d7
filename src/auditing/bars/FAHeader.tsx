import type { Glyph } from '@/shell/widgets/Icon';
import { IconButton } from '@/shell/widgets/IconButton';
import { Navebar } from '@/shell/widgets/Navebar';

type IconName = Extract<Glyph, { font?: 'community' }>['name'];

type Props = {
  leftIcon: IconName;
  title: string;
  rightIcon?: IconName;
  /** Names the right button for a screen reader. */
  rightLabel?: string;
  leftBtnClick(): void;
  rightBtnClick?(): void;
};

/** The header bar of the auditing home, the schedules and audit creation. */
export const FAHeader = ({ leftIcon, title, rightIcon, rightLabel = '', leftBtnClick, rightBtnClick }: Props) => (
  <Navebar
    title={title}
    left={<IconButton icon={{ name: leftIcon }} size={40} label="Back" onBlue onPress={leftBtnClick} />}
    right={rightIcon && rightBtnClick && <IconButton icon={{ name: rightIcon }} label={rightLabel} onBlue onPress={rightBtnClick} />}
  />
);
