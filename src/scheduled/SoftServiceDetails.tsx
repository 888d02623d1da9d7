/*
 * Fills the details page with a strip of after photos and the list of assisted employees. Remarks,
 * signature and navigation are left to DetailsPage, which renders these sections above its own
 * fields.
 */
import { PhotoStripCard } from '@/capture/photos/PhotoStrip';
import type { Drawing } from '@/capture/signature/signature';
import { hasValue } from '@/shell/store/compare';
import { AssistedEmployees, type AssistedEmployeesProps } from '@/steps/employees/AssistedEmployees';

import { DetailsPage } from './DetailsPage';
import type { ScheduledModule } from './scheduledModule';
import { useSelectedRow } from './useSelectedRow';
import { useWorkPhotos } from './useWorkPhotos';

type Props = { module: ScheduledModule; signature: Drawing; employees: AssistedEmployeesProps };

/** The details page of house-keeping and service-based work orders: after photos and assisted employees. */
export function SoftServiceDetails({ module, signature, employees }: Props) {
  // The record id in this row decides whether the employees load on opening. useScheduledWork
  // applies the same test to call a work order resumed, so a new one has no saved employees to ask
  // for.
  const row = useSelectedRow();
  const photos = useWorkPhotos(module);
  return (
    <DetailsPage module={module} signature={signature}>
      <PhotoStripCard photos={photos} list="after" />
      <AssistedEmployees {...employees} loadOnOpen={hasValue(row?.[module.columns.recordId])} />
    </DetailsPage>
  );
}
