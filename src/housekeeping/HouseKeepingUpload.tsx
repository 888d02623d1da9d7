/*
 * Shows the shared upload page with a summary of the work order. `checklistField` must equal
 * `countField` in the checklist spec, since both name the field with the line count.
 */
import { softServiceSummary } from '@/scheduled/summary';
import { UploadPage } from '@/scheduled/UploadPage';

import { houseKeepingModule } from './houseKeepingModule';

const summary = softServiceSummary({
  codeLabel: '1.Spot Code. : ',
  detailsTitle: 'House Keeping Details :',
  columns: { code: 'SpotCode', number: 'SSCreWorkOrder', date: 'SSCreActualDate' },
});

export const HouseKeepingUpload = () => (
  <UploadPage
    module={houseKeepingModule}
    checklistField="HKCheckListDataCount"
    signatureField="HouseKeepingTechSign"
    summary={summary}
    employeeRows={{ mode: 'HouseKeeping', when: 'beforeRecord' }}
  />
);
