/*
 * Renders the shared details page for service-based work orders. The signature pair of ImgCode
 * '16' and value '7' repeats the entry in serviceBasedModule.media.signatures, so change both
 * together.
 */
import { SoftServiceDetails } from '@/scheduled/SoftServiceDetails';

import { serviceBasedModule } from './serviceBasedModule';

export const ServiceBasedDetails = () => (
  <SoftServiceDetails
    module={serviceBasedModule}
    signature={{ value: '7', param: 'Tech', ImgCode: '16', ModFormID: 910 }}
    employees={{ mode: 'ServiceBased', list: { size: 10 } }}
  />
);
