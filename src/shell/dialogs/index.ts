export { alert, confirm, noAnswer, showToast } from './queue';
export { useBackKey } from './backKey';
export { tellFailure, toastFailure } from './failure';
