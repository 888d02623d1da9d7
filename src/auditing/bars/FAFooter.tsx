import { ActionBar } from '@/shell/widgets/ActionBar';
import { Button } from '@/shell/widgets/Button';

type Props = { LeftTitle: string; RightTitle: string; LeftBtn(): void; RightBtn(): void; rightBusy?: boolean };

/** A bottom bar with a secondary button on the left and the primary one on the right. */
export const FAFooter = ({ LeftTitle, RightTitle, LeftBtn, RightBtn, rightBusy }: Props) => (
  <ActionBar>
    <Button title={LeftTitle} kind="neutral" onPress={LeftBtn} />
    <Button title={RightTitle} busy={rightBusy} onPress={RightBtn} />
  </ActionBar>
);
