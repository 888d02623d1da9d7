/*
 * Resets the store fields that hold one work order's photos, recordings and signatures. Each name
 * in the list is a state field and also the action type that sets it, so one loop can clear them
 * all. A new field of this kind has to be added to the list, or its content shows up under the
 * next work order.
 */
import { cdispatch } from '../shell/store';
import { initialState } from '../shell/store/initialState';
import type { StoreAction } from '../shell/store/reducer';

/** What belongs to one work order and must not be seen under the next. */
const captured = [
  'WORKINPROCESSIDPK',
  // Photos
  'cardnumvalue',
  'cardnumvalueAfter',
  'execucardnumvalue',
  'execucardnumvalueAfter',
  'ppmcardnumvalue',
  'ppmcardnumvalueafter',
  'PPMSiteStatusImageArray',
  'housekeepingcardnumvalue',
  'housekeepingcardnumvalueafter',
  'servicebasedcardnumvalue',
  'servicebasedcardnumvalueafter',
  'LogSheetArrivedAtSiteImage',
  'LogSheetBeforeImage',
  'LogSheetAfterImage',
  'OperationalStatusArrivedAtSiteImage',
  'OperationalStatusBeforeImage',
  'OperationalStatusAfterImage',
  'BeforeSelectedImage',
  'AfterSelectedImage',
  'checklistimage',
  'checklistimagehousekeeping',
  'checklistimageservicebased',
  // Videos and audio notes
  'GetAnaVideo',
  'GetEXecuVideo',
  'GetPPMVideo',
  'GetAudio',
  'GetEXecuAudio',
  // Signatures, and whether their pads have been drawn on
  'BDMTechSign',
  'BDMTechSignDrag',
  'BDMOccuSign',
  'EXETechSign',
  'BDMExeTechSignDrag',
  'PPMTechSign',
  'PPMTechSignDrag',
  'PPMOccuSign',
  'PPMWMTechSign',
  'PPMWMTechSignDrag',
  'HouseKeepingTechSign',
  'HouseKeepingTechSignDrag',
  'HouseKeepingOccuSign',
  'ServiceBasedTechSign',
  'ServiceBasedTechSignDrag',
  'ServiceBasedOccuSign',
  'FATechSign',
  'FATechSignDrag',
  'FAOccuSign',
  'FAOccuSignDrag',
  'InspectionOSTechSign',
  'InspectionOSTechSignDrag',
  'InspectionLSTechSign',
  'InspectionLSTechSignDrag',
  'SignDrag',
] as const;

/**
 * Dispatches one action per field, with the value from initialState itself rather than a copy. The
 * cast is needed because TypeScript can't pair each type with its payload inside the loop.
 */
export function clearCaptured(): void {
  for (const type of captured) cdispatch({ type, payload: initialState[type] } as StoreAction);
}
