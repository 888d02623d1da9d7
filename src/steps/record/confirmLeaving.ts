import { confirm } from '@/shell/dialogs';

/** The way out of a work order that can be neither put on standby nor uploaded, such as one uploaded elsewhere. */
export const confirmLeaving = (text = 'It can no longer be saved from this device.'): Promise<boolean> =>
  confirm({ title: 'Leave this workorder?', text, yes: 'Leave', no: 'Stay', destructive: true });
