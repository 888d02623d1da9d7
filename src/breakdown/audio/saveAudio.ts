/*
 * Names a recording after its stage and complaint, passes it to `saveRecording` as a data URI and
 * reports the outcome.
 */
import { format } from 'date-fns/format';

import { currentWork } from '@/capture/currentWork/work';
import { saveRecording } from '@/capture/photos/saveRecording';
import { alert, alertFailure, noAnswer } from '@/shell/dialogs';
import { formatDateTime } from '@/shell/service/dates';
import { getState } from '@/shell/store';

import { stageMedia } from '../stages';

/** Saves a recording (base64) for the stage that `AudioModule` names. */
export async function UploadAudioNote(base64: string): Promise<void> {
  const { AudioModule, SelectedCCmComplaint } = getState();
  const [target] = AudioModule;
  if (!target) return;
  // Taken before the first await, so the owner comes from this work even if another is opened
  // meanwhile.
  const work = currentWork();
  const now = new Date();
  // For `execution`, second 5 and complaint 4521 this gives "execution_Audio_054521.mp3".
  const name = `${target.Name}_Audio_${format(now, 'ss')}${SelectedCCmComplaint[0]?.ComplaintIDPK ?? ''}.mp3`;

  const answer = await saveRecording(stageMedia[target.Name], 'audio', async () => {
    const owner = await work?.recordId();
    // Without an owner the source is never built.
    if (owner === undefined) throw new Error(noAnswer);
    return { name, source: `data:audio/mpeg;base64,${base64}`, owner, time: formatDateTime(now) };
  });
  if (answer.ok) void alert('Audio Added successfully.');
  else alertFailure(answer);
}
