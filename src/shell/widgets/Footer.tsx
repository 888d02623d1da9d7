import { ActionBar } from './ActionBar';
import { Button } from './Button';

type Props = { title: string; nextBtn(): void; busy?: boolean };

/** A bottom bar with one full-width button. */
export const Footer = ({ title, nextBtn, busy }: Props) => (
  <ActionBar>
    <Button title={title} busy={busy} onPress={nextBtn} />
  </ActionBar>
);
