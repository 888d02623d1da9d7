import { useRef } from 'react';
import { Platform } from 'react-native';

import { download, mayDownload } from '@/platform/download';
import { log } from '@/platform/log';
import { showNotification } from '@/platform/push';
import { failureText, showToast } from '@/shell/dialogs';
import { useBusy } from '@/shell/hooks/useBusy';
import { commonSelect, isInconclusive } from '@/shell/service';
import type { Id } from '@/shell/store/records';
import { NewReloadToken } from '@/shell/store/reloadToken';

/** The extension of an address with its dot. It comes from the server and ends up in a file path, so only a plain one counts. */
export const extensionOf = (address: string): string => /^[^?#]*\/\/[^?#]*\/[^?#]*(\.[A-Za-z0-9]{1,8})(?:[?#]|$)/.exec(address)?.[1] ?? '';

/** Looks up the complaint's document and downloads it. Resolves with whether it was saved. */
async function DownloadComplaintDocument(complaintId: Id): Promise<boolean> {
  const answer = await commonSelect<{ FilePath: string | null }>('HelpdeskDocument', { p1: complaintId, p2: '1' });
  const address = String(answer.rows[0]?.FilePath ?? '');
  if (!answer.ok || !/^https?:\/\//i.test(address)) {
    showToast(isInconclusive(answer) ? failureText(answer) : "'The File is not available'");
    return false;
  }
  const fileName = `${NewReloadToken()}${extensionOf(address)}`;
  let isOpenable: boolean;
  try {
    isOpenable = await download(address, fileName);
  } catch (failure) {
    log('Download failed', failure);
    showToast('The file could not be downloaded. Please try again !');
    return false;
  }
  showNotification({ title: fileName, body: 'File Download Completed' }).catch((failure: unknown) => log('No notification', failure));
  showToast(`File Downloaded Successfully${isOpenable ? '' : '. Open it in the Files app.'}`);
  return true;
}

/** The menu's download action. Android keeps the file in its download folder, so it downloads once per visit. */
export function useDocumentDownload(complaintId: Id): () => Promise<void> {
  const isDownloaded = useRef(false);
  const [busy, run] = useBusy(`document ${complaintId}`, { isSave: false });
  return async () => {
    if (Platform.OS === 'android' && isDownloaded.current) return showToast('File is already downloaded.');
    if (!busy && !(await mayDownload())) return showToast('You need to give storage permission to download the file');
    showToast('File Downloading...');
    await run(async () => {
      isDownloaded.current = await DownloadComplaintDocument(complaintId);
    });
  };
}
