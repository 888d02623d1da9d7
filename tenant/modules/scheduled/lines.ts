import { cleaningCheckpoints, preventiveCheckpoints, serviceCheckpoints, type Checkpoint } from './checkpoints';
import type { Line, PlannedOrder } from './data';
import { assetOfOrder, serviceOfOrder } from './rows';

export const statusNames: Record<string, string> = { 1: 'DONE', 2: 'NOT DONE', 3: 'NOT APPLICABLE', 4: 'PENDING' };

function checkpointsOf(order: PlannedOrder): readonly Checkpoint[] {
  if (order.plan === 'preventive') return preventiveCheckpoints[assetOfOrder(order).drawing];
  return order.plan === 'houseKeeping' ? cleaningCheckpoints : (serviceCheckpoints[serviceOfOrder(order).ServiceTypCode] ?? []);
}

const lineOf = ({ name, mandatory, range, parts = [] }: Checkpoint, id: number, checkpointId: number): Line => ({
  id,
  checkpointId,
  name,
  mandatory: mandatory ?? false,
  min: range?.[0] ?? null,
  max: range?.[1] ?? null,
  status: 0,
  value: null,
  remarks: null,
  subLines: parts.map((part, index) => lineOf(part, id * 10 + index, checkpointId * 10 + index)),
});

/** A checklist of any length: the work order's checkpoints, repeated zone by zone. */
export function createLines(order: PlannedOrder, count?: number): Line[] {
  const checkpoints = checkpointsOf(order);
  return Array.from({ length: count ?? checkpoints.length }, (_, index) => {
    const checkpoint = checkpoints[index % checkpoints.length] as Checkpoint;
    const zone = count === undefined ? '' : `Zone ${Math.floor(index / checkpoints.length) + 1}: `;
    return lineOf({ ...checkpoint, name: zone + checkpoint.name }, order.id * 1000 + index, 7000 + index);
  });
}

/** The checklist of a work order. It is created on first use and keeps what is saved. */
export function linesOf(order: PlannedOrder): Line[] {
  if (order.lines) return order.lines;
  order.lines = createLines(order, order.trait === 'noChecklist' ? 0 : order.trait === 'longChecklist' ? 1000 : undefined);
  // A work order that starts out on standby was begun on an earlier visit.
  if (order.turn % 8 === 7) for (const line of order.lines.slice(0, 2)) line.status = 1;
  return order.lines;
}
