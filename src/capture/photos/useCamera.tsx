import type { ReactNode } from 'react';

import { takePhoto } from '@/platform/photos';

/** How a screen takes a photo: what it draws for it, and the function that opens the camera. A phone has a camera app of its own. */
export const useCamera = (): [camera: ReactNode, take: typeof takePhoto] => [null, takePhoto];
