/*
 * Shows the shared occupant page; its signature pair '22' and '6' matches `signatures` in the
 * module.
 */
import { OccupantPage } from '@/scheduled/OccupantPage';

import { houseKeepingModule } from './houseKeepingModule';

export const HouseKeepingOccupantDetails = () => (
  <OccupantPage module={houseKeepingModule} signature={{ value: '6', param: 'occupant', ImgCode: '22', ModFormID: 914 }} />
);
