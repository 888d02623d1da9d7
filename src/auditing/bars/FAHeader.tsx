import { BackButton } from '@/shell/widgets/BackButton';
import type { Glyph } from '@/shell/widgets/Icon';
import { IconButton } from '@/shell/widgets/IconButton';
import { Navebar } from '@/shell/widgets/Navebar';

type IconName = Extract<Glyph, { font?: 'community' }>['name'];

type Props = {
  /** Always the back chevron, drawn as on every other screen. */
  leftIcon: 'chevron-left';
  title: string;
  rightIcon?: IconName;
  /** Names the right button for a screen reader. */
  rightLabel?: string;
  leftBtnClick(): void;
  rightBtnClick?(): void;
};

/** The header bar of the auditing home, the schedules and audit creation. */
export const FAHeader = ({ title, rightIcon, rightLabel = '', leftBtnClick, rightBtnClick }: Props) => (
  <Navebar
    title={title}
    left={<BackButton onPress={leftBtnClick} />}
    right={rightIcon && rightBtnClick && <IconButton icon={{ name: rightIcon }} label={rightLabel} onBlue onPress={rightBtnClick} />}
  />
);
