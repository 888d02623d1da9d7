/*
 * Shows the shared details page for housekeeping. The signature's '21' and '5' pair up with an
 * entry of `signatures` in the module, and 914 with its media form, so they must change together.
 */
import { SoftServiceDetails } from '@/scheduled/SoftServiceDetails';
import { loadAssistedEmployees } from '@/steps/employees/assistedList';

import { houseKeepingModule } from './houseKeepingModule';

export const HouseKeepingDetails = () => (
  <SoftServiceDetails
    module={houseKeepingModule}
    signature={{ value: '5', param: 'Tech', ImgCode: '21', ModFormID: 914 }}
    employees={{ mode: 'HouseKeeping', afterRemoval: () => loadAssistedEmployees('HouseKeeping', { selectKey: 'PPMSSEmployeeID' }) }}
  />
);
