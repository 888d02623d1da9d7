export { alert, confirm, showToast } from './queue';
export { useBackKey } from './backKey';
export { noAnswer, alertFailure, toastFailure } from './failure';
