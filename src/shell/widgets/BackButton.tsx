/*
 * Fixes the icon, size and spoken label of `IconButton`; the caller supplies only the action.
 */
import { IconNames } from '../tables/IconNames';
import { IconButton } from './IconButton';

export function BackButton({ onPress }: { onPress(): void }) {
  return <IconButton icon={{ font: 'awesome', name: IconNames.headerbackbutton }} size={40} label="Back" onBlue onPress={onPress} />;
}
