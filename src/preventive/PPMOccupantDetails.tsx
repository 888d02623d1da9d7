/*
 * Shows the occupant page and saves the contact details in the background when the page is
 * completed. The values are read from the store, and the save is registered under a fixed name
 * with the pending saves of the work order. A failed save shows a toast and does not hold up the
 * page.
 */
import { useState } from 'react';

import { pendingSaves } from '@/capture/currentWork/work';
import { readStored } from '@/platform/storage';
import { OccupantPage } from '@/scheduled/OccupantPage';
import { toastFailure } from '@/shell/dialogs';
import { post } from '@/shell/service';
import { cleanText } from '@/shell/service/cleanText';
import { formatDateTime } from '@/shell/service/dates';
import { getState } from '@/shell/store';

import { preventiveModule } from './preventiveModule';

/**
 * Saving and forgetting must use the same name, or a withdrawn record would stay pending.
 */
const saveName = 'occupant details';

/** Saves in the background when any contact detail was given. A record that is not accepted is sent again before the upload. */
async function SaveOccupantDetails(time: string): Promise<void> {
  // Read before the first wait, so that the record keeps the values of this moment even when it is
  // sent again later.
  const { SelectedCCmComplaint, OccupantNameAdd, OccupantContactAdd, OccupantEmailAdd, CCMFeedBack, CCMRatings } = getState();
  const [row] = SelectedCCmComplaint;
  const pending = pendingSaves();
  // Forgetting also covers details that were entered, left pending and then cleared. Only the
  // three contact fields count: a rating of 4 without a name, number or email saves nothing.
  if (OccupantNameAdd === '' && OccupantContactAdd === '' && OccupantEmailAdd === '') return pending.forget(saveName);

  const answer = await pending.save(saveName, async () => {
    const userId = await readStored('UserID');
    const record = {
      PPMOccupantDetIDPK_int: row?.PPMOccupantDetIDPK ?? null,
      PPMOccupantDetCode_varchar: null,
      PPMOccupantName_varchar: OccupantNameAdd,
      PPMOccupContactNo_varchar: OccupantContactAdd,
      PPMOccupEmail_varchar: OccupantEmailAdd,
      PPMOccupantAddress_varchar: null,
      PPMOccupantDate_datetime: time,
      PPMOccupantRemarks_varchar: CCMFeedBack,
      PPMOccupantRating_int: CCMRatings,
      IsDraft_bit: '0',
      Remarks_varchar: null,
      PPMCreationAssetID_int: row?.PPMCreationAssetIDPK ?? '0',
      IsActive_bit: '1',
      DeleStat_bit: '0',
      CreatedUserID_int: userId,
      CreatedTtm_datetime: time,
      UpdatedUserID_int: userId,
      UpdatedTtm_datetime: time,
    };
    return post('PPMCreationOccupantDetails_Save/', { data: [record] });
  });
  if (!answer.ok) toastFailure(answer);
}

export function PPMOccupantDetails() {
  // The initializer runs on the first render only. The record is therefore dated with the opening
  // of the page, however long the user takes to complete it.
  const [openedAt] = useState(() => formatDateTime());
  return (
    <OccupantPage
      module={preventiveModule}
      signature={{ value: '4', param: 'occupant', ImgCode: '12', ModFormID: 784 }}
      cleaning={cleanText}
      onComplete={() => void SaveOccupantDetails(openedAt)}
    />
  );
}
