import { useState } from 'react';

import type { HousekeepingJobRecord } from '@/shell/store/rows/washroom';
import { AppText } from '@/shell/widgets/AppText';
import { Button } from '@/shell/widgets/Button';
import { Panel } from '@/shell/widgets/Panel';

import { RemainingTimingFn, startTimeText } from '../jobTimes';

/** How long until an upcoming job may be started. The figures are those of the moment it opens. */
export function CountdownDialog({ job, onClose }: { job: HousekeepingJobRecord; onClose(): void }) {
  const [{ hours, minutes }] = useState(() => RemainingTimingFn(job.SSCreWoDateTime, new Date(), { padToday: true }));
  return (
    <Panel label="Time Left to Commence" onBackKey={onClose} onTapOutside={onClose}>
      <AppText kind="title" role="heading">
        {'Job Starts at - '}
        <AppText kind="title" color="yellow">{` ${startTimeText(job.SSCreWoDateTime)} `}</AppText>
      </AppText>
      <AppText kind="input">{'Time Left to Commence '}</AppText>
      <AppText kind="clock">{`${hours}:${minutes} `}</AppText>
      <AppText kind="input">{`Dear jaintor,kindly note that you can only commence your assigned job after ${hours} Hours ${minutes} minutes`}</AppText>
      <Button title="OK" onPress={onClose} />
    </Panel>
  );
}
