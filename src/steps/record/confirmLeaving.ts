import { confirm } from '@/shell/dialogs';

/** The only way out of a work order that the service accepts no standby or upload for, such as one uploaded elsewhere. */
export const confirmLeaving = (text = 'It can no longer be saved from this device.'): Promise<boolean> =>
  confirm({ title: 'Leave this workorder?', text, yes: 'Leave', no: 'Stay' });
