import type { ReactNode } from 'react';

import { takePhoto } from '@/platform/photos';

/** Returns an element to render and the function that takes a photo. Phones use their camera app, so there is no element. */
export const useCamera = (): [camera: ReactNode, take: typeof takePhoto] => [null, takePhoto];
