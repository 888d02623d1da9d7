import { refused } from '../../answers';
import { BadRequest, type Module } from '../../module';
import { colleaguesOf } from '../employees';
import { findOrder } from './findOrder';

/** Actions on a scheduled work order before it is started. */
export const plannedActions: Module = {
  writes: ['MISSINGASSETUP'],
  queries: {
    MISSINGASSETUP: ({ p1, p2, user }, { organisation }) => {
      if (p2 !== user) throw new BadRequest('The report names its user twice');
      const order = findOrder(organisation, 'preventive', p1);
      if (!order) return refused('There is no such work order');
      // Some assets have been seen since the work order was planned.
      if (order.id % 17 === 0) return refused('This asset was scanned today. Please ask your supervisor.');
      order.step = 'closed';
      // Without a status, as some services answer.
      return { Output: { data: [] } };
    },
  },
  paths: {
    FP867S3: {
      headers: 'token',
      // The audit's own column stays out of this list.
      slots: 70,
      answer: ({ organisation, person, slots: { p6, p13, p14, p22, p67 } }) => {
        if (p67 !== 'RMEMPCOUNT' || p6 !== false || p13 !== '0' || p14 !== '0' || p22 !== '1')
          throw new BadRequest('FP867S3 lists free auditors');
        return colleaguesOf(organisation, person?.employeeId);
      },
    },
  },
};
