import { useState, type ReactNode } from 'react';

import { openRoute } from '@/shell/navigation';
import { ScreenFrame } from '@/shell/widgets/Screen';

import { Header } from '../Header';
import type { SortChoice } from './jobOrder';
import { Translationmodal } from './Translationmodal';

type Props = { title: string; sort: SortChoice; onSort(choice: SortChoice): void; onBackKey?(): void; children: ReactNode };

const openJanitorHome = () => openRoute('HKHome');

/** The frame of a job list, with the sort popup behind the header's right icon. */
export function ListPage({ title, sort, onSort, onBackKey = openJanitorHome, children }: Props) {
  const [isSorting, setSorting] = useState(false);
  return (
    <ScreenFrame
      scrolls={false}
      header={
        <Header
          leftIcon="chevron-left"
          title={title}
          rightIcon="sort-variant"
          leftBtnClick={openJanitorHome}
          rightBtnClick={() => setSorting(true)}
        />
      }
      onBackKey={onBackKey}
    >
      {children}
      {isSorting && <Translationmodal chosen={sort} onChoose={onSort} onClose={() => setSorting(false)} />}
    </ScreenFrame>
  );
}
