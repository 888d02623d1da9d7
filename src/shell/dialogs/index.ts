export { alert, confirm, hideToast, showToast } from './queue';
export { useBackKey } from './backKey';
export { noAnswer, alertFailure, failureText, toastFailure } from './failure';
