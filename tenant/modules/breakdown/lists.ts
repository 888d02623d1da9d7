/*
 * Serves the lists of a technician's work orders, one query for each combination of stage and
 * steps. `list` builds each handler: it checks the request, collects the orders newest first,
 * turns them into rows, searches them and pages the result.
 */
import { BadRequest, type Module, type Query } from '../../module';
import { like, paged } from '../../select';
import { openSteps, rowOf, workOf, type Stage, type Step } from './data';

const searchedColumns = [
  'ComplaintNo',
  'ContractCode',
  'ContractName',
  'BuildingName',
  'SpotName',
  'SpotCode',
  'DivisionName',
  'PriorityName',
];

const everyStep: readonly Step[] = [...openSteps, 'standby', 'closed'];

const list =
  (stage: Stage, size: number, steps: readonly Step[]): Query =>
  (slots, { organisation }) => {
    const asked = stage === 'analysis' ? '1' : '2';
    // The stage is fixed by the query's name; p3 has to agree with it.
    if (slots.p1 !== null || slots.p3 !== asked) throw new BadRequest(`The employee belongs into p2, the stage ${asked} into p3`);
    if (slots.size !== size) throw new BadRequest(`This list is asked for with ${size} rows a page`);
    const rows = workOf(organisation, slots.p2, stage, steps).map((order) => rowOf(order, stage));
    // Searching comes before paging, so that a hit on a later page is found too.
    return paged(like(rows, slots.p6, searchedColumns), slots);
  };

/** The lists of a technician's breakdown work orders. */
export const breakdownLists: Module = {
  queries: {
    ANALYSISDETAILS: list('analysis', 1000, openSteps),
    ANALYSISDETAILSALL: list('analysis', 10, everyStep),
    ANALYSISDETAILSCLOSE: list('analysis', 10, ['closed']),
    ANALYSISSTANDBYDETAILS: list('analysis', 10, ['standby']),
    EXECUDETAILS: list('execution', 1000, openSteps),
    EXECUDETAILSALL: list('execution', 10, everyStep),
    EXECUDETAILSCLOSED: list('execution', 10, ['closed']),
    EXECUDETAILSSTANDBY: list('execution', 10, ['standby']),
  },
};
