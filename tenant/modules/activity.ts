import { notSaved, rows, saved } from '../answers';
import { isDateTime } from '../dates';
import { BadRequest, type Module, type Slot, type Slots } from '../module';
import { perOrganisation } from '../organisation';

const types = ['Lunch Break', 'Tea Break', 'Travel to Site', 'Material Purchase', 'Training', 'Toolbox Meeting'];

/** Not in the list: the type of an arrival at a site. */
const arrival = 1;

export type Activity = { id: number; employee: Slot; type: Slot; start: Slot; end: Slot; remarks: Slot; record: Slots };

/** The employees' activity log: breaks, errands and site check-ins. */
export const activities = perOrganisation((): Activity[] => []);

const firstId = 8100;

export const activity: Module = {
  queries: {
    ACTIVITY: () => rows(types.map((ActivityName, index) => ({ TypeIDPK: index + 2, ActivityName, IsActive: true }))),
  },
  paths: {
    'FP251S1/': {
      headers: 'token',
      slots: 27,
      answer: ({ organisation, slots: record }) => {
        const { p1: id, p5: start, p6: end, p14: place, p16: remarks, p17: employee, p20: type, p21: direction } = record;
        const all = activities(organisation);
        if (place !== '' || !employee || !type) throw new BadRequest('FP251S1/ without place, employee or type');
        // Check-in and check-out are told apart by a flag.
        const wanted = type === arrival ? (id === 0 ? '1' : '2') : null;
        if (direction !== wanted) throw new BadRequest(`FP251S1/ with direction ${String(direction)}, not ${wanted}`);
        if (id === 0) {
          if (!isDateTime(start) || end !== null) throw new BadRequest('FP251S1/ opens with a start and no end');
          const opened = { id: firstId + all.length, employee, type, start, end: null, remarks, record };
          all.push(opened);
          return saved(opened.id);
        }
        if (!isDateTime(end)) throw new BadRequest('FP251S1/ closes with an end');
        const opened = all.find((one) => String(one.id) === String(id));
        // A phone may still hold a record id from before this service restarted.
        if (!opened) return Number(id) >= firstId ? saved(Number(id)) : notSaved('There is no such activity');
        opened.end = end;
        opened.remarks = remarks ?? opened.remarks;
        return saved(opened.id);
      },
    },
  },
};
