import { Fragment } from 'react';

/** A browser needs nothing around its gestures, so that the start can do without their library. */
export const GestureRoot = Fragment;
