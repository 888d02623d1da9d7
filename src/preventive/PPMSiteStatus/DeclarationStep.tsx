import type { ComponentProps } from 'react';

import { sameId } from '@/shell/store/compare';
import { Card } from '@/shell/widgets/Card';
import { SwitchRow } from '@/shell/widgets/ChoiceRow';
import { EmptyState } from '@/shell/widgets/EmptyState';

import type { DeclarationItem } from './siteRecords';

type Props = {
  items: readonly DeclarationItem[];
  status: ComponentProps<typeof EmptyState>;
  onToggle(item: DeclarationItem): void;
};

/** The second step: what the technician declares before starting. */
export function DeclarationStep({ items, status, onToggle }: Props) {
  if (items.length === 0) return <EmptyState inPage {...status} />;
  return (
    <Card apart>
      {items.map((item) => (
        <SwitchRow
          key={item.EmpTechSiteStatusIDPK}
          label={`${item.EmpTechSiteStatusName ?? ''}${sameId(item.IsEmpStatusType, 1) ? '\u00a0*' : ''}`}
          value={item.Checked === 1}
          onChange={() => onToggle(item)}
        />
      ))}
    </Card>
  );
}
