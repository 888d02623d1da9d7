import { useState } from 'react';

import { noAnswer, showToast } from '../../shell/dialogs';
import type { WorkOrderRow } from '../../shell/store/records';
import { CommonMessages } from '../../shell/tables/CommonMessages';
import { useBusy } from '../../shell/useBusy';
import type { PlaceKind } from './contents';
import { placePictures } from './requests';

const picturesTitle: Record<PlaceKind, string> = { building: 'Building Images :', spot: 'Spot Images :' };

/** The pictures of a building or a spot, asked for by a tap on its name. */
export function usePlacePictures(row: WorkOrderRow) {
  const [pictures, setPictures] = useState<{ title: string; pictures: readonly string[] }>();
  const [, run] = useBusy();
  const showPlace = (place: PlaceKind) =>
    void run(async () => {
      const answer = await placePictures(row, place);
      if (answer.outcome === 'none') return showToast(noAnswer);
      const addresses = answer.rows.map(({ ImagePath }) => String(ImagePath ?? ''));
      // "0" in the first row says that there are none.
      if (!answer.ok || Number(addresses[0] ?? 0) === 0) return showToast(CommonMessages.Nomediaimage);
      setPictures({ title: picturesTitle[place], pictures: addresses.filter((address) => address !== '0') });
    });
  return { pictures, showPlace, closePictures: () => setPictures(undefined) };
}
