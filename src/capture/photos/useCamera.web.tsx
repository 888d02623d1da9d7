/*
 * Lets a page await a photo from a camera rendered in the browser. The pending promise's resolver
 * is kept in state, and its presence is what puts the camera page on screen.
 */
import { useState } from 'react';

import type { PickedPhoto } from '@/platform/photos';

import { CameraPage } from './CameraPage';
import type * as Phone from './useCamera';

type Request = { resolve(photo: PickedPhoto | undefined): void };

/** A browser has no camera app, so the page renders its own. */
export const useCamera: typeof Phone.useCamera = () => {
  const [request, setRequest] = useState<Request>();
  const close = (photo?: PickedPhoto) => {
    setRequest(undefined);
    // Closing without a photo resolves with undefined.
    request?.resolve(photo);
  };
  const take = () => new Promise<PickedPhoto | undefined>((resolve) => setRequest({ resolve }));
  return [request && <CameraPage onClose={close} />, take];
};
