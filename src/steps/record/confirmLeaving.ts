import { confirm } from '@/shell/dialogs';

/** Standby and upload both refuse a record that was uploaded elsewhere, so this is the only way out of its pages. */
export const confirmLeaving = (): Promise<boolean> =>
  confirm({ title: 'Leave this workorder?', text: 'It can no longer be saved from this device.', yes: 'Leave', no: 'Stay' });
