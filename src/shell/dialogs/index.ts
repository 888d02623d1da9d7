export { alert, confirm, showToast } from './queue';
export { useBackKey } from './backKey';
export { noAnswer, tellFailure, toastFailure } from './failure';
