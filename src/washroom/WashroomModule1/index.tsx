/*
 * Runs the first step of a started job, where photos are taken, check points are switched and
 * "Next" leads on. The job is fixed when the page mounts, and its `work` ties together the
 * registration, the photos and the checklist. "Next" is handled by the checklist hook, which
 * validates, waits for the registration, saves and then opens the following page. Going back is
 * normally refused, and allowed after a question once something has failed.
 */
import { useState } from 'react';

import { MediaFailure } from '@/capture/photos/MediaFailure';
import { usePhotos } from '@/capture/photos/usePhotos';
import { RequestCameraPermission } from '@/platform/photoPermissions';
import { alert, confirm } from '@/shell/dialogs';
import { getState, useWatch } from '@/shell/store';
import { Card } from '@/shell/widgets/Card';
import { Footer } from '@/shell/widgets/Footer';
import { LoadFailure } from '@/shell/widgets/LoadFailure';
import { ScrollPage } from '@/shell/widgets/ScrollPage';

import { InstructionsLink } from '../InstructionsLink';
import { InstructionsSheet } from '../InstructionsSheet';
import { currentJob, leaveJob, registrationFailure, type StartedJob } from '../job/currentJob';
import { JobPage, NoJob } from '../job/JobPage';
import { ChecklistCard } from './ChecklistCard';
import { PhotoGrid } from './PhotoGrid';
import { SavingOverlay } from './SavingOverlay';
import { useWashroomChecklist } from './useWashroomChecklist';
import { washroomPhotos } from './washroomPhotos';

/** The first page of a job: before and after photos, and the checklist. */
export function WashroomModule1() {
  // `currentJob` is passed as an initializer and runs once, so the page keeps its job even if the
  // current job changes while it is open.
  const [job] = useState(currentJob);
  // The split lets the inner component call its hooks with a job that is certain to exist.
  return job ? <PhotosAndChecklist job={job} /> : <NoJob />;
}

function Work_In_Progress_Alert() {
  // Without this status in the store, a refused attempt to go back passes without a message.
  if (getState().House_Keeping_WO_status)
    void alert('Work in Progress Alert', 'Your task is in process. Kindly complete to proceed further');
}

const leaveQuestion = {
  title: 'Leave this job?',
  text: 'The server has not confirmed its completion. Your entries stay on this device until you log out or close the app. While it is open, you can resume it from the list.',
  yes: 'Leave',
  no: 'Stay',
  destructive: true,
};

function PhotosAndChecklist({ job }: { job: StartedJob }) {
  const { work, row } = job;
  const photos = usePhotos(washroomPhotos, work.recordId);
  const checklist = useWashroomChecklist(work);
  const notRegistered = registrationFailure.useValue();
  const [showsInstructions, setShowsInstructions] = useState(false);
  // Camera permission is requested as the page opens, ahead of the first photo.
  useWatch([], RequestCameraPermission);

  // The failure is shown by `registrationFailure`.
  const register = () => work.untilClaimed().catch(() => {});
  // The registration and the photos are asked for again on every pull, the checklist only if its
  // load has failed. A checklist that loaded well is therefore not fetched again. When there is no
  // failure, the `&&` yields a plain value, which `Promise.all` accepts as already settled.
  const reloadFailed = () => Promise.all([register(), photos.reload(), checklist.load.failure && checklist.load.onRetry()]);

  /** A job is left only by completing it, unless a request has failed. */
  const back = async () => {
    // One failure among the registration, the checklist load, its save and the work itself is
    // enough to let the user out.
    const isStuck = notRegistered !== undefined || checklist.load.failure !== undefined || checklist.saveFailed || work.hasFailed;
    // A running save goes before an earlier failure: if the first save failed and "Next" is tapped
    // again, `saveFailed` is still true, yet the user is held until the new attempt ends.
    if (!isStuck || checklist.saving) Work_In_Progress_Alert();
    else if (await confirm(leaveQuestion)) leaveJob(job);
  };

  // A failed registration shows as a card above the photos, not instead of them, so work can go on
  // while it is retried. The saving overlay and the instructions lie outside the scrolled part.
  return (
    <JobPage
      job={job}
      onBack={() => void back()}
      link={<InstructionsLink onPress={() => setShowsInstructions(true)} />}
      footer={<Footer title="Next" busy={checklist.saving} nextBtn={checklist.ValidateWashroomChecklist} />}
    >
      <ScrollPage onRefresh={reloadFailed}>
        {notRegistered !== undefined && (
          <Card mandatory>
            <LoadFailure message={`The job is not started yet.\n${notRegistered}`} onRetry={register} />
          </Card>
        )}
        {photos.loadFailed && (
          <Card>
            <MediaFailure photos={photos} what="pictures" />
          </Card>
        )}
        <PhotoGrid photos={photos} list="Before" />
        <PhotoGrid photos={photos} list="After" />
        <ChecklistCard checklist={checklist} />
      </ScrollPage>
      {photos.saving && <SavingOverlay />}
      {showsInstructions && <InstructionsSheet number={row.SSCreWorkOrder} onClose={() => setShowsInstructions(false)} />}
    </JobPage>
  );
}
