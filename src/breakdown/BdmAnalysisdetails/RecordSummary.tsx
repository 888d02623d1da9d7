/*
 * Shows one stage record as two cards, using the column names of the given view, so the same code
 * serves the analysis and the execution record. The record may be undefined, in which case its
 * values become empty texts.
 */
import { Chip } from '@/shell/widgets/Badge';
import { Card } from '@/shell/widgets/Card';
import { CardTitle } from '@/shell/widgets/CardTitle';
import { Gridview } from '@/shell/widgets/Gridview';
import { Fact, TimeSpan } from '@/shell/widgets/TimeSpan';

import { isClosedInAnalysis, type RecordView, type Row } from './recordViews';

type Props = { view: RecordView; record: Row | undefined; isAssetRelated: boolean; showsIntimation: boolean };

/** The record itself: when the stage was worked on, by whom, and what was found. */
export function RecordSummary({ view: { times, details }, record, isAssetRelated, showsIntimation }: Props) {
  // Null and missing columns turn into an empty text, while a 0 stays visible as "0" because `??`
  // does not replace it.
  const text = (column: string) => String(record?.[column] ?? '');
  // Decides two things: the Yes or No of "Intimate to Close", and whether the analysis's own
  // corrective action is listed after the view's details.
  const isClosed = isClosedInAnalysis(record);
  return (
    <>
      <Card apart>
        <Chip text={isAssetRelated ? 'Asset Related Complaint' : 'General Complaint'} />
        {showsIntimation && <Fact label="Intimate to Close" value={record ? (isClosed ? 'Yes' : 'No') : ''} />}
        <Fact label="Duration" value={`${text(times.minutes)} Mins`} />
        <TimeSpan start={text(times.start)} end={text(times.end)} />
      </Card>
      <Card>
        <CardTitle title="Technician Details" />
        {details.map(([label, column]) => (
          <Gridview key={column} title={label} specvalue={text(column)} lines={15} />
        ))}
        {isClosed && <Gridview title="Corrective Action" specvalue={text('CCMCorrectiveAction')} lines={15} />}
      </Card>
    </>
  );
}
