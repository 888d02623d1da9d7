import { Fragment } from 'react';

/** The web needs no gesture root, which keeps the gesture library out of the first bundle. */
export const GestureRoot = Fragment;
