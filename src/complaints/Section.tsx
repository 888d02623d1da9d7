import type { ReactNode } from 'react';

import { Card } from '@/shell/widgets/Card';
import { SectionTitle } from '@/shell/widgets/SectionTitle';

/** A heading and its card of fields. */
export function Section({ title, children }: { title: string; children: ReactNode }) {
  return (
    <>
      <SectionTitle title={title} />
      <Card apart>{children}</Card>
    </>
  );
}
