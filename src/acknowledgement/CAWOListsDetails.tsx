/*
 * Shows the row that came with the route and loads two more things for it: the assisting employees
 * and the media. Each has its own `useLoad`, so one can fail and be retried while the other stays
 * on screen. The module's definition decides which columns are read and how the employees are
 * asked for.
 */
import { useState } from 'react';

import { PictureViewer } from '@/capture/photos/PictureViewer';
import { alert, showToast } from '@/shell/dialogs';
import { useLoad } from '@/shell/hooks/useLoad';
import { useParams } from '@/shell/navigation';
import { useWatch } from '@/shell/store';
import type { MediaListRow } from '@/shell/store/records';
import type { EmployeeRow } from '@/shell/store/rows/materials';
import { Chip } from '@/shell/widgets/Badge';
import { Card } from '@/shell/widgets/Card';
import { CardTitle } from '@/shell/widgets/CardTitle';
import { Dots } from '@/shell/widgets/Dots';
import { Gridview } from '@/shell/widgets/Gridview';
import { LinkCard } from '@/shell/widgets/LinkCard';
import { LoadFailure } from '@/shell/widgets/LoadFailure';
import { Screen } from '@/shell/widgets/Screen';
import { Fact, TimeSpan } from '@/shell/widgets/TimeSpan';
import { EmployeeTable } from '@/steps/employees/EmployeeTable';

import { closedModules } from './closedModules';
import { LoadWorkOrderMedia } from './requests';

/** One closed work order: its times, technician, helpers and pictures. Read-only. */
export function CAWOListsDetails() {
  const { WODetails, ShowListedWOModule: module } = useParams('CAWOListsDetails');
  const [row] = WODetails;
  const { startColumn, endColumn, technicianDetails, LoadAssistedEmployees } = closedModules[module];
  const isBreakdown = module === 'BDM';
  const employees = useLoad<EmployeeRow>();
  const media = useLoad<MediaListRow>();
  // Other kinds of media are left out, so a work order that has nothing else counts as having no
  // picture.
  const pictures = media.rows.filter(({ TransType }) => TransType === 'image' || TransType === 'sign');
  const [isViewing, setIsViewing] = useState(false);

  const loadEmployees = () => employees.load(LoadAssistedEmployees(row));
  const loadMedia = () => media.load(LoadWorkOrderMedia(module, row));
  // The empty list names no store field to follow. Both requests start together and neither waits
  // for the other.
  useWatch([], () => Promise.all([loadEmployees(), loadMedia()]));
  // Asks again only for what failed. For the rest `Promise.all` gets a plain value, which it takes
  // as done, so a refresh with no failure ends at once.
  const reloadFailed = () => Promise.all([employees.failure && loadEmployees(), media.failure && loadMedia()]);

  const viewPictures = () => {
    // During a load an empty list does not yet mean that there are no pictures, so the press is
    // ignored.
    if (media.loading) return;
    if (pictures.length > 0) return setIsViewing(true);
    if (!media.failure) return void alert(`There is no ${module} image.`);
    // The list is empty because the load failed, so the press tells why and tries again. The
    // viewer does not open by itself afterwards: it takes another press.
    showToast(media.failure);
    void loadMedia();
  };

  // `Number` treats 1 and '1' alike, and a missing `IsAnaliyseClosed` gives 'No'. The times fall
  // back to empty text, as `String` alone would turn a missing one into "undefined".
  return (
    <Screen title="CA-WO-Details" onRefresh={reloadFailed}>
      <Card apart>
        {isBreakdown && <Chip text="General Complaint" />}
        {isBreakdown && <Fact label="Intimate to Close" value={Number(row.IsAnaliyseClosed) === 1 ? 'Yes' : 'No'} />}
        <TimeSpan start={String(row[startColumn] ?? '')} end={String(row[endColumn] ?? '')} />
      </Card>
      <Card>
        <CardTitle title="Technician Details" />
        {technicianDetails.map(([label, column]) => (
          <Gridview key={column} title={label} specvalue={row[column]} lines={0} />
        ))}
      </Card>
      <Card apart>
        <CardTitle title="Assisted Employee" />
        {employees.loading && <Dots />}
        {employees.failure && <LoadFailure message={employees.failure} onRetry={loadEmployees} />}
        {employees.rows.length > 0 && <EmployeeTable names={employees.rows.map(({ FirstName }) => FirstName)} />}
      </Card>
      {isBreakdown && (
        <Card>
          <CardTitle title="Approval Details" />
        </Card>
      )}
      <LinkCard icon={{ name: 'image-outline' }} title={`${module} Image`} busy={media.loading} onPress={viewPictures} />
      {isViewing && (
        <PictureViewer title={`${module} Image`} pictures={pictures.map(({ ImgPath }) => ImgPath)} onClose={() => setIsViewing(false)} />
      )}
    </Screen>
  );
}
