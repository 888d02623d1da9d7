/*
 * Renders the shared upload page for service-based work orders with a summary that is built once
 * at load. The checklistField repeats countField of serviceBasedChecklist, so the two names have
 * to stay equal.
 */
import { softServiceSummary } from '@/scheduled/summary';
import { UploadPage } from '@/scheduled/UploadPage';

import { serviceBasedModule } from './serviceBasedModule';

const summary = softServiceSummary({
  codeLabel: '1.Service Type Code. : ',
  detailsTitle: 'Service Based Details :',
  columns: { code: 'ServiceTypCode', number: 'SBCreWorkOrder', date: 'SBCreActualDate' },
});

export const ServiceBasedUpload = () => (
  <UploadPage module={serviceBasedModule} checklistField="SBCheckListDataCount" signatureField="ServiceBasedTechSign" summary={summary} />
);
