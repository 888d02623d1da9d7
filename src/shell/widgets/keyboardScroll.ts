import { Platform } from 'react-native';

/** Props that let a browser's keyboard scroll a view that may contain no control. */
export const keyboardScroll = Platform.OS === 'web' ? ({ tabIndex: 0 } as const) : undefined;
