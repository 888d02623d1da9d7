/*
 * Places a neutral Back and a primary Next in an `ActionBar`. `nextDimmed` greys Next but still
 * calls `onNext`, whereas `nextDisabled` blocks the tap. Without `backLabel`, `Button` falls back
 * to its title.
 */
import { ActionBar } from './ActionBar';
import { Button } from './Button';

type Props = { onBack(): void; onNext(): void; nextDisabled?: boolean; nextDimmed?: boolean; nextBusy?: boolean; backLabel?: string };

/** The footer of a page that is one step of several. */
export const BackNextBar = ({ onBack, onNext, nextDisabled, nextDimmed, nextBusy, backLabel }: Props) => (
  <ActionBar>
    <Button title="Back" label={backLabel} kind="neutral" icon={{ name: 'chevron-left' }} onPress={onBack} />
    <Button
      title="Next"
      iconAfter={{ name: 'chevron-right' }}
      disabled={nextDisabled}
      dimmed={nextDimmed}
      busy={nextBusy}
      onPress={onNext}
    />
  </ActionBar>
);
