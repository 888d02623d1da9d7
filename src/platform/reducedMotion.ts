import { AccessibilityInfo } from 'react-native';

let isReduced = false;
const update = (value: boolean) => void (isReduced = value);
AccessibilityInfo.isReduceMotionEnabled().then(update, () => {});
AccessibilityInfo.addEventListener('reduceMotionChanged', update);

/** Whether the user has turned on "reduce motion" in the system's settings. */
export const prefersReducedMotion = (): boolean => isReduced;
