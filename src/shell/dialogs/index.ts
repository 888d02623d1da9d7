export { alert, confirm, noAnswer, showToast } from './queue';
export { useBackKey } from './backKey';
