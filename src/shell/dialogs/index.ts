export { alert, confirm, hideToast, showToast } from './queue';
export { useBackKey } from './backKey';
export { refuse, type Refusal } from './refusal';
export { noAnswer, alertFailure, failureText, toastFailure } from './failure';
