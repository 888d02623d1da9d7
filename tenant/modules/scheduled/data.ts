import { dayFromToday, formatDateTime } from '../../dates';
import type { Slot } from '../../module';
import { perOrganisation, type Organisation } from '../../organisation';

/** The modules whose work orders are planned for a day. */
export type MaintenancePlan = 'preventive' | 'houseKeeping' | 'serviceBased';

/** What the technician record of a work order holds. It comes back in the list row when the work is resumed. */
export type Saved = Partial<
  Record<
    'start' | 'remarks' | 'occupantName' | 'occupantEmail' | 'occupantContact' | 'occupantRemarks' | 'rating' | 'occupantRecordId',
    Slot
  >
>;

/** What is unusual about a work order: another technician holds it, or its checklist is empty or has 1,000 lines. */
export type Trait = 'held' | 'noChecklist' | 'longChecklist' | 'galleryOnly' | 'cameraOnly';

/** A checkpoint of one work order, with what the technician has entered. */
export type Line = {
  id: number;
  checkpointId: number;
  name: string;
  mandatory: boolean;
  min: number | null;
  max: number | null;
  status: Slot;
  value: Slot;
  remarks: Slot;
  /** What the office has written on a preventive line. */
  officeRemarks?: string;
  subLines: Line[];
};

export type PlannedOrder = {
  id: number;
  plan: MaintenancePlan;
  /** Its position among the technician's work orders of the same plan and period. Picks its asset or spot. */
  turn: number;
  trait?: Trait;
  /** Whether the occupant page follows the details page. */
  asksOccupant: boolean;
  /** The technician record. The first claim creates it. */
  recordId: number | null;
  saved: Saved;
  /** Read it through `linesOf`. */
  lines?: Line[];
  employeeId: number;
  due: Date;
  step: 'open' | 'working' | 'standby' | 'closed';
};

/** Per plan, a technician's number of work orders: today, pending, upcoming and closed. */
const loads: Record<MaintenancePlan, [today: number, pending: number, upcoming: number, closed: number]> = {
  preventive: [24, 37, 18, 40],
  houseKeeping: [12, 3, 31, 20],
  serviceBased: [11, 2, 6, 8],
};

/** Among today's work orders, by turn. The first three are ordinary. */
const traits: Record<number, Trait> = { 3: 'galleryOnly', 4: 'held', 5: 'noChecklist', 6: 'longChecklist', 8: 'cameraOnly' };

export const recordIdOf = (orderId: number): number => 500_000 + orderId;

const savedAtStandby = (due: Date): Saved => ({
  start: formatDateTime(due),
  remarks: 'Stopped halfway as the area was in use',
  occupantName: 'Farah Haddad',
  occupantEmail: 'farah.haddad@example.com',
  occupantContact: '0501234567',
  occupantRemarks: 'Please come back after four',
  rating: '4',
});

function firstOrders({ people }: Organisation): PlannedOrder[] {
  let id = 30_000;
  return people.flatMap(({ employeeId }, person) =>
    Object.entries(loads).flatMap(([plan, [today, pending, upcoming, closed]]) => {
      const several = (count: number, day: (turn: number) => number, fixedStep?: PlannedOrder['step']) =>
        Array.from({ length: Math.ceil(count / (person + 1)) }, (_, turn): PlannedOrder => {
          const step = fixedStep ?? (turn % 8 === 7 && day(turn) <= 0 ? 'standby' : 'open');
          const due = dayFromToday(day(turn), 8 + (turn % 9));
          id += 1;
          return {
            id,
            plan: plan as MaintenancePlan,
            turn,
            trait: step === 'open' && day(turn) === 0 ? traits[turn] : undefined,
            asksOccupant: turn % 3 !== 1 || step === 'standby',
            recordId: step === 'open' ? null : recordIdOf(id),
            saved: step === 'standby' ? savedAtStandby(due) : {},
            employeeId,
            due,
            step,
          };
        });
      return [
        ...several(today, () => 0),
        ...several(pending, (turn) => -1 - (turn % 12)),
        ...several(upcoming, (turn) => 1 + (turn % 28)),
        ...several(closed, (turn) => -(turn % 30), 'closed'),
      ];
    }),
  );
}

/** An organisation's scheduled work orders. */
export const plannedOrders = perOrganisation(firstOrders);
