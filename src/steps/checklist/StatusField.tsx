/*
 * Shows the current status and opens a sheet with the loaded options. It keeps no state: a choice
 * goes up through onChoose and comes back as `status`.
 */
import { PickField } from '@/shell/lookups/PickField';
import { sameId } from '@/shell/store/compare';
import { PickSheet } from '@/shell/widgets/PickSheet';

import type { StatusOption } from './line';
import type { StatusOptions } from './useStatusOptions';

type Props = { status: StatusOption; options: StatusOptions; onChoose(status: StatusOption): void };

/**
 * The status's own name wins; an empty one is looked up by id among the loaded rows. A line with
 * status 3 and no name therefore gets its text once the rows are there, and until then the value
 * is undefined.
 */
export const StatusField = ({ status, options: { rows, loading, failure, load }, onChoose }: Props) => (
  <PickField
    name="status"
    label="Status"
    value={status.name || rows.find(({ id }) => sameId(id, status.id))?.name}
    placeholder="Set Status"
    sheet={(close) => (
      <PickSheet
        title="Status"
        rows={rows}
        idOf={({ id }) => id}
        nameOf={({ name }) => name}
        chosen={status.id}
        loading={loading}
        failure={failure}
        onRetry={load}
        onChoose={onChoose}
        onClose={close}
      />
    )}
  />
);
