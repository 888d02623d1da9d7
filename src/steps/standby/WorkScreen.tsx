import { useState, type ReactNode } from 'react';

import { IconNames } from '@/shell/tables/IconNames';
import { BackNextBar } from '@/shell/widgets/BackNextBar';
import { IconButton } from '@/shell/widgets/IconButton';
import { Screen } from '@/shell/widgets/Screen';

import { StandbyDialog } from './StandbyDialog';
import type { Standby } from './useStandby';
import { WorkMenu, type MenuEntry } from './WorkMenu';

type Props = {
  title: string;
  standby: Standby;
  /** The menu entries that follow "Stand By". */
  menu?: readonly MenuEntry[];
  /** The menu entries that come before it. */
  menuAbove?: readonly MenuEntry[];
  onNext(): void;
  nextDisabled?: boolean;
  /** Next looks disabled but takes a tap, so that the page can say what is missing. */
  nextDimmed?: boolean;
  /** Off for content that scrolls by itself, such as a checklist. */
  scrolls?: boolean;
  children: ReactNode;
};

/** The first page of a started work order. Every way back opens the standby dialog instead of leaving. */
export function WorkScreen(props: Props) {
  const { title, standby, menu = [], menuAbove = [], onNext, nextDisabled, nextDimmed, scrolls, children } = props;
  const [isMenuOpen, setMenuOpen] = useState(false);
  const openStandby = () => void standby.open();
  const entries: MenuEntry[] = [
    ...menuAbove,
    { title: 'Stand By', icon: { font: 'material', name: IconNames.horizontalswap }, onPress: openStandby },
    ...menu,
  ];

  return (
    <Screen
      title={title}
      onBack={openStandby}
      right={<IconButton icon={{ name: IconNames.Verticaldot }} label="Menu" onBlue onPress={() => setMenuOpen(true)} />}
      scrolls={scrolls}
      footer={
        <BackNextBar backLabel="Back to standby" onBack={openStandby} onNext={onNext} nextDisabled={nextDisabled} nextDimmed={nextDimmed} />
      }
    >
      {children}
      {isMenuOpen && <WorkMenu entries={entries} onClose={() => setMenuOpen(false)} />}
      {standby.dialog && <StandbyDialog {...standby.dialog} />}
    </Screen>
  );
}
