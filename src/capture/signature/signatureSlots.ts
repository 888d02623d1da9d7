import type { State } from '@/shell/store/initialState';
import type { SignatureRecord } from '@/shell/store/records';
import type { Field } from '@/shell/store/reducer';

type SignField = {
  [Name in Field]: State[Name] extends readonly SignatureRecord[] ? Name : never;
}[Field];
type Flag = Exclude<Extract<Field, `${string}SignDrag`>, 'SignDrag'>;

type Slot = {
  /** Holds the signature; empty means that there is none. */
  field: SignField;
  /** Set to "ok" once the pad has been drawn on. */
  drawn?: Flag;
  /** What Clear empties besides the field. */
  clears: readonly Flag[];
  /** The selected inspection owns it, not the current work. The field is filled only once the service has it. */
  inspection?: 'SelectedIMOSComplaint' | 'SelectedIMLSComplaint';
};

/** The store fields behind each pad. */
const signatureSlots = {
  /** Breakdown analysis, technician */
  1: { field: 'BDMTechSign', drawn: 'BDMTechSignDrag', clears: ['BDMTechSignDrag'] },
  /** Breakdown, occupant */
  2: { field: 'BDMOccuSign', clears: ['BDMTechSignDrag'] },
  /** Preventive maintenance and incidents, technician */
  3: { field: 'PPMTechSign', drawn: 'PPMTechSignDrag', clears: ['PPMTechSignDrag'] },
  4: { field: 'PPMOccuSign', clears: [] },
  5: { field: 'HouseKeepingTechSign', drawn: 'HouseKeepingTechSignDrag', clears: ['HouseKeepingTechSignDrag'] },
  6: { field: 'HouseKeepingOccuSign', clears: [] },
  7: { field: 'ServiceBasedTechSign', drawn: 'ServiceBasedTechSignDrag', clears: ['ServiceBasedTechSignDrag'] },
  8: { field: 'ServiceBasedOccuSign', clears: [] },
  /** Audit, auditor: shares its flag with the preventive technician */
  9: { field: 'FATechSign', drawn: 'PPMTechSignDrag', clears: ['FATechSignDrag', 'PPMTechSignDrag'] },
  /** Breakdown execution, technician */
  10: { field: 'EXETechSign', drawn: 'BDMExeTechSignDrag', clears: ['BDMExeTechSignDrag'] },
  /** Operation-status and log-sheet inspections, technician */
  11: {
    field: 'InspectionOSTechSign',
    drawn: 'InspectionOSTechSignDrag',
    clears: ['InspectionOSTechSignDrag'],
    inspection: 'SelectedIMOSComplaint',
  },
  12: {
    field: 'InspectionLSTechSign',
    drawn: 'InspectionLSTechSignDrag',
    clears: ['InspectionLSTechSignDrag'],
    inspection: 'SelectedIMLSComplaint',
  },
  /** Preventive maintenance, watchman */
  13: { field: 'PPMWMTechSign', drawn: 'PPMWMTechSignDrag', clears: ['PPMWMTechSignDrag'] },
  /** Audit, occupant */
  14: { field: 'FAOccuSign', drawn: 'FAOccuSignDrag', clears: ['FAOccuSignDrag'] },
} as const satisfies Record<number, Slot>;

export type SignatureSlot = `${keyof typeof signatureSlots}`;

export const slotOf = (value: SignatureSlot): Slot => signatureSlots[value];

/** The signatures, and whether their pads have been drawn on. */
export const signatureFields = Object.values<Slot>(signatureSlots).flatMap(({ field, clears }) => [field, ...clears]);
