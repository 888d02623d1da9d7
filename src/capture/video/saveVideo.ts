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
import { accepted, saveMedia, type Medium } from '../media/mediaStore';
import type { PhotoSpec } from '../photos/photoSpec';
import { saveRecording } from '../photos/saveRecording';

export type VideoNaming = {
  /** The record name's prefix. */
  prefix: string;
  /** The file type reported on iOS; every other platform reports "mp4". */
  iosType?: 'mov' | 'mp4';
};

/** The body of an upload response has no fixed shape, so only a failed HTTP status or an explicit error code is a refusal. */
function readUpload({ status, body }: { status: number; body: string }): Answer<never> {
  let answer = readAnswer<never>(undefined);
  try {
    answer = readAnswer(JSON.parse(body));
  } catch {
    // Not JSON: the HTTP status decides.
  }
  const code = Number(answer.code) >= 400 ? answer.code : status;
  if (Number(code) >= 200 && Number(code) < 300) return accepted();
  const error = answer.error || 'The video could not be uploaded. Please try again !';
  return readAnswer([{ status: { code }, error: { message: error } }]);
}

async function upload(file: Upload['file']): Promise<Answer<never>> {
  const url = await tenantAddress('uploadVideo/');
  const info = JSON.stringify({ videoTitle: file.name, videoDiscription: file.type });
  const sending = withTimeout(timeLimits.pictures, (signal) => uploadFile({ url, file, info, signal }));
  const response = await dropAfterLogout(sending).catch((failure: unknown) => log('No answer', url, failure));
  return response ? readUpload(response) : readAnswer(undefined);
}

/** Uploads a video, then saves its media record. A retry continues at the step that failed. */
export function capturevideo(spec: PhotoSpec, owner: Owner, video: RecordedVideo, naming: VideoNaming): Promise<Answer<unknown>> {
  const type = (Platform.OS === 'ios' && naming.iosType) || 'mp4';
  const name = video.ending.replace('MOV', 'mov');
  let uploadedAt: string | undefined;

  const prepare = async () => {
    const path = await tenantAddress(`videos/${name}`);
    return { name: naming.prefix + video.ending, type, source: '', path, owner: await owner(), time: '' };
  };

  const save = async (medium: Medium) => {
    if (uploadedAt === undefined) {
      const uploaded = await upload({ uri: video.uri, name, type: `video/${type}` });
      if (!uploaded.ok) return uploaded;
      uploadedAt = formatDateTime();
    }
    return saveMedia({ ...medium, time: uploadedAt });
  };

  return saveRecording(spec, 'video', prepare, save);
}
