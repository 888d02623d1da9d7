import { useState } from 'react';

import { showToast, toastFailure } from '@/shell/dialogs';
import { useLatestRequest } from '@/shell/hooks/useLatestRequest';
import type { WorkOrderRow } from '@/shell/store/records';
import { CommonMessages } from '@/shell/tables/CommonMessages';

import type { PlaceKind } from './contents';
import { placePictures } from './requests';

const picturesTitle: Record<PlaceKind, string> = { building: 'Building Images :', spot: 'Spot Images :' };

/** Loads the pictures of a building or spot when its name is tapped. The latest tap wins. */
export function usePlacePictures(row: WorkOrderRow) {
  const [pictures, setPictures] = useState<{ title: string; pictures: readonly string[] }>();
  const [asked, setAsked] = useState<PlaceKind>();
  const tapped = useLatestRequest();
  const showPlace = async (place: PlaceKind) => {
    const isNewest = tapped();
    setAsked(place);
    const answer = await placePictures(row, place);
    if (!isNewest()) return;
    setAsked(undefined);
    if (!answer.ok) return toastFailure(answer);
    const addresses = answer.rows.map(({ ImagePath }) => String(ImagePath ?? ''));
    // "0" in the first row says that there are none.
    if (Number(addresses[0] ?? 0) === 0) return showToast(CommonMessages.Nomediaimage);
    setPictures({ title: picturesTitle[place], pictures: addresses.filter((address) => Number(address) !== 0) });
  };
  return { pictures, asked, showPlace, closePictures: () => setPictures(undefined) };
}
