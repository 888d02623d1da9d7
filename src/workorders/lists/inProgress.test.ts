import type { WorkOrderRow } from '@/shell/store/records';

import { blockingWorkOrder } from './inProgress';

test.each([
  ['no other is in progress', '7', [], undefined],
  ['it is the one in progress', '2', ['2'], undefined],
  ['another is in progress', '7', ['2'], '2'],
  ['several are, and it is the first', '2', ['2', '5'], undefined],
  ['several are, and it is a later one', '5', ['2', '5'], '2'],
])('whether a work order may be opened when %s', (_, number, inProgress, busy) => {
  const list = ['1', '2', '5', '7'].map((ComplaintNo) => ({ ComplaintNo }));
  const test = ({ ComplaintNo }: WorkOrderRow) => inProgress.includes(String(ComplaintNo));
  expect(blockingWorkOrder({ ComplaintNo: number }, list, { test, numberColumn: 'ComplaintNo' })).toBe(busy);
});
