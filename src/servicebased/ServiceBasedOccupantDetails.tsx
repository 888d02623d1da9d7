/*
 * Renders the shared occupant page for service-based work orders; ImgCode '17' and value '8'
 * repeat the pair in serviceBasedModule.
 */
import { OccupantPage } from '@/scheduled/OccupantPage';

import { serviceBasedModule } from './serviceBasedModule';

export const ServiceBasedOccupantDetails = () => (
  <OccupantPage module={serviceBasedModule} signature={{ value: '8', param: 'occupant', ImgCode: '17', ModFormID: 910 }} />
);
