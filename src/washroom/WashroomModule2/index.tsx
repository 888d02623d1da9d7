/*
 * Lays out the completion page and sends both Back and Submit through the signature first. The
 * started job goes to useSubmit, which returns the busy flag, the upload to run and the completed
 * flag. While busy, the content takes no touches and Back does nothing; once completed, the dialog
 * is added to the page.
 */
import { useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import type { SignaturePadHandle } from '@/capture/signature/SignaturePad';
import { alert } from '@/shell/dialogs';
import { isCurrentRoute, openRoute } from '@/shell/navigation';
import { cdispatch, useWatch } from '@/shell/store';
import { Footer } from '@/shell/widgets/Footer';
import { ScrollPage } from '@/shell/widgets/ScrollPage';
import { AssistedEmployees } from '@/steps/employees/AssistedEmployees';
import { loadEmployeeCandidates } from '@/steps/employees/requests';

import { currentJob, type StartedJob } from '../job/currentJob';
import { JobPage, NoJob } from '../job/JobPage';
import { path } from '../requests';
import { CompletionDialog } from './CompletionDialog';
import { SignatureCard } from './SignatureCard';
import { useSubmit } from './useSubmit';

/** The last page of a job: assisted employees, the signature, and Submit. */
export function WashroomModule2() {
  // The function itself is passed, so the job is read once at the first render. The page keeps
  // that job even if the current work is closed while it is still mounted.
  const [job] = useState(currentJob);
  return job ? <Completion job={job} /> : <NoJob />;
}

function Completion({ job }: { job: StartedJob }) {
  const { work, row } = job;
  const { busy, isCompleted, SeekUpload } = useSubmit(job);
  const signature = useRef<Pick<SignaturePadHandle, 'getAlert'>>(null);

  /** Also keeps a drawing for which nobody has tapped Save. */
  const afterSigning = async (action: () => void) => {
    // The ref is empty while a saved picture replaces the pad, and the action then follows
    // directly. Otherwise it waits for the save, so the page is not left, nor the job submitted,
    // ahead of the drawing.
    await signature.current?.getAlert();
    action();
  };

  /** Says when nobody is left to add, and makes the picker load fresh rows. */
  const LoadEmployeeCandidates = async () => {
    const { ok, rows } = await loadEmployeeCandidates('HouseKeeping', '', 1000);
    // An answer that failed, or that comes when this job is no longer the current work, changes
    // nothing and shows no message.
    if (!ok || !work.isStill(work.key)) return;
    // The fetched rows are only counted here, not stored.
    if (rows.length > 0) cdispatch({ type: 'SelectedEmpList', payload: [] });
    else if (isCurrentRoute('WashroomModule2')) void alert('There is no secondary Employee.');
  };
  useWatch([], LoadEmployeeCandidates);

  return (
    <JobPage
      job={job}
      onBack={() => void (busy || afterSigning(() => openRoute('WashroomModule1')))}
      footer={<Footer title="Submit" busy={busy} nextBtn={() => void afterSigning(SeekUpload)} />}
    >
      <View pointerEvents={busy ? 'none' : 'auto'} style={styles.content}>
        <ScrollPage>
          <AssistedEmployees
            mode="HouseKeeping"
            title="Assisted Employees          "
            loadOnOpen={false}
            deletePath={path}
            afterRemoval={LoadEmployeeCandidates}
          />
          <SignatureCard ref={signature} number={row.SSCreWorkOrder} />
        </ScrollPage>
      </View>
      {isCompleted && <CompletionDialog />}
    </JobPage>
  );
}

const styles = StyleSheet.create({ content: { flex: 1 } });
