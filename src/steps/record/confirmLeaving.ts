import { confirm } from '@/shell/dialogs';

/** The way out of a work order that can be neither put on standby nor uploaded, such as one uploaded elsewhere. */
export const confirmLeaving = (text = 'It can no longer be saved from this device.'): Promise<boolean> =>
  confirm({ title: 'Leave this workorder?', text, yes: 'Leave', no: 'Stay', destructive: true });

/** The way out of a work order whose record is saved, but not the steps after it. */
export const confirmLeavingSaved = (text = 'The workorder is saved, but the upload is not complete. Tap Upload to finish it.') =>
  confirm({
    title: 'Leave without finishing?',
    text,
    yes: 'Leave',
    no: 'Stay',
    destructive: true,
  });
