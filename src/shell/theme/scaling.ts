import { Dimensions } from 'react-native';

const startWindow = Dimensions.get('window');

/** Read once, as an upright window: a browser may start in landscape. Turning or resizing changes no size. */
export const windowWidth = Math.min(startWindow.width, startWindow.height);
export const windowHeight = Math.max(startWindow.width, startWindow.height);

/**
 * A size drawn for a window 350 wide, in proportion to this one's width.
 * @public
 */
export const scale = (size: number): number => (windowWidth / 350) * size;

/** A size drawn for a window 660 high, in proportion to this one's height. */
export const verticalscale = (size: number): number => (windowHeight / 660) * size;

/** Between the drawn size and the proportional one; half-way unless told otherwise. */
export const moderatescale = (size: number, factor = 0.5): number => size + (scale(size) - size) * factor;

export const responsiveWidth = (percent: number): number => windowWidth * (percent / 100);
export const responsiveHeight = (percent: number): number => windowHeight * (percent / 100);

export type WindowClass = 'wide' | 'tall' | 'compact';

const classOf = (width: number, height: number): WindowClass => (width >= 530 ? 'wide' : height >= 700 ? 'tall' : 'compact');

export const windowClass = classOf(windowWidth, windowHeight);
