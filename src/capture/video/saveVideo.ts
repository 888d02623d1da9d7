import { Platform } from 'react-native';

import { log } from '@/platform/log';
import { uploadFile, type Upload } from '@/platform/upload';
import type { RecordedVideo } from '@/platform/VideoPane';
import { withTimeout } from '@/platform/withTimeout';
import { tenantAddress, type Answer } from '@/shell/service';
import { readAnswer } from '@/shell/service/answers';
import { timeLimits } from '@/shell/service/client';
import { formatDateTime } from '@/shell/service/dates';
import { dropAfterLogout } from '@/shell/store/logout';

import type { Owner } from '../currentWork/work';
import type { PhotoSpec } from '../photos/photoSpec';
import { saveRecording } from '../photos/saveRecording';

export type VideoNaming = {
  /** The record name's prefix. */
  prefix: string;
  /** The file type reported on iOS; every other platform reports "mp4". */
  iosType?: 'mov' | 'mp4';
};

/** The reason, if an upload response is a refusal. Its body has no fixed shape, so only an explicit error code counts. */
function refusalIn({ status, body }: { status: number; body: string }): string | undefined {
  let answer = readAnswer(undefined);
  try {
    answer = readAnswer(JSON.parse(body));
  } catch {
    // Not JSON: the HTTP status decides.
  }
  const isRefused = status < 200 || status >= 300 || Number(answer.code) >= 400;
  return isRefused ? answer.error || 'The video could not be uploaded. Please try again !' : undefined;
}

/** Uploads a video file. Rejects with the message for the user, which is empty when there was no response. */
async function upload(file: Upload['file']): Promise<void> {
  const url = await tenantAddress('uploadVideo/');
  const info = JSON.stringify({ videoTitle: file.name, videoDiscription: file.type });
  const sending = withTimeout(timeLimits.pictures, (signal) => uploadFile({ url, file, info, signal }));
  const response = await dropAfterLogout(sending).catch((failure: unknown) => log('No answer', url, failure));
  const refusal = response ? refusalIn(response) : '';
  if (refusal !== undefined) throw new Error(refusal);
}

/** Uploads a video, then saves its media record. A retry continues at the step that failed. */
export function capturevideo(spec: PhotoSpec, owner: Owner, video: RecordedVideo, naming: VideoNaming): Promise<Answer<unknown>> {
  const type = (Platform.OS === 'ios' && naming.iosType) || 'mp4';
  const name = video.ending.replace('MOV', 'mov');
  return saveRecording(spec, 'video', async () => {
    const id = await owner();
    await upload({ uri: video.uri, name, type: `video/${type}` });
    const path = await tenantAddress(`videos/${name}`);
    return { name: naming.prefix + video.ending, type, source: '', path, owner: id, time: formatDateTime() };
  });
}
