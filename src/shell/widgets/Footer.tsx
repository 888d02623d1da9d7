/*
 * Puts one button in an `ActionBar` and hands it the title, the flags and `nextBtn` as its press
 * handler.
 */
import { ActionBar } from './ActionBar';
import { Button } from './Button';

type Props = { title: string; nextBtn(): void; busy?: boolean; disabled?: boolean };

/** A bottom bar with one full-width button. */
export const Footer = ({ title, nextBtn, busy, disabled }: Props) => (
  <ActionBar>
    <Button title={title} busy={busy} disabled={disabled} onPress={nextBtn} />
  </ActionBar>
);
