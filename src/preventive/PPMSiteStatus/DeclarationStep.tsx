import type { ComponentProps } from 'react';

import { useBackKey } from '@/shell/dialogs';
import { sameId } from '@/shell/store/compare';
import { Card } from '@/shell/widgets/Card';
import { SwitchRow } from '@/shell/widgets/ChoiceRow';
import { EmptyState } from '@/shell/widgets/EmptyState';
import { RefusableArea } from '@/shell/widgets/RefusableArea';

import type { DeclarationItem } from './siteRecords';

type Props = {
  items: readonly DeclarationItem[];
  status: ComponentProps<typeof EmptyState>;
  onToggle(item: DeclarationItem): void;
  onBack(): void;
};

/** The second step: what the technician declares before starting. */
export function DeclarationStep({ items, status, onToggle, onBack }: Props) {
  // A layer of its own, so that the second tap of a double tap on Next does not submit it unread.
  useBackKey(onBack);
  if (items.length === 0) return <EmptyState inPage {...status} />;
  return (
    <Card apart>
      {items.map((item) => (
        <RefusableArea key={item.EmpTechSiteStatusIDPK} name={String(item.EmpTechSiteStatusIDPK)} value={item.Checked}>
          <SwitchRow
            label={`${item.EmpTechSiteStatusName ?? ''}${sameId(item.IsEmpStatusType, 1) ? '\u00a0*' : ''}`}
            value={item.Checked === 1}
            onChange={() => onToggle(item)}
          />
        </RefusableArea>
      ))}
    </Card>
  );
}
