import { Dimensions } from 'react-native';

const startWindow = Dimensions.get('window');

/** Read once, as an upright window: a browser may start in landscape. Turning or resizing changes no size. */
export const windowWidth = Math.min(startWindow.width, startWindow.height);
export const windowHeight = Math.max(startWindow.width, startWindow.height);

/** Scales a size designed for a width of 350 to the window's width. @public */
export const scale = (size: number): number => (windowWidth / 350) * size;

/** Scales a size designed for a height of 660 to the window's height. */
export const verticalscale = (size: number): number => (windowHeight / 660) * size;

/** Scales a size partially; by half by default. */
export const moderatescale = (size: number, factor = 0.5): number => size + (scale(size) - size) * factor;

/** For sizes only: a layout takes a share of its parent, which follows a resized window. @public */
export const responsiveWidth = (percent: number): number => windowWidth * (percent / 100);
export const responsiveHeight = (percent: number): number => windowHeight * (percent / 100);

export type WindowClass = 'wide' | 'tall' | 'compact';

const classOf = (width: number, height: number): WindowClass => (width >= 530 ? 'wide' : height >= 700 ? 'tall' : 'compact');

export const windowClass = classOf(windowWidth, windowHeight);
