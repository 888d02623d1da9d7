import { useState } from 'react';

import type { PickedPhoto } from '@/platform/photos';

import { CameraPage } from './CameraPage';
import type * as Phone from './useCamera';

type Asked = { answer(photo: PickedPhoto | undefined): void };

/** A page draws its camera itself. */
export const useCamera: typeof Phone.useCamera = () => {
  const [asked, setAsked] = useState<Asked>();
  const close = (photo?: PickedPhoto) => {
    setAsked(undefined);
    asked?.answer(photo);
  };
  const take = () => new Promise<PickedPhoto | undefined>((answer) => setAsked({ answer }));
  return [asked && <CameraPage onClose={close} />, take];
};
