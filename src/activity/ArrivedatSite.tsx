/*
 * Records a visit as one activity that IN creates and OUT completes. On opening, the screen waits
 * for a save still in flight and then reads the open check-in from the device, which decides the
 * button that can be used. IN stores the returned record id with the chosen site; OUT sends that
 * id and forgets the check-in once it is accepted. The pending save lives outside the component,
 * so leaving the screen does not lose track of it.
 */
import { useState } from 'react';

import { saveActivity } from '@/capture/activity/activityRecord';
import { offerToForget } from '@/capture/activity/openRecords';
import { refusalCheck } from '@/capture/currentWork/refusalCheck';
import { alert, showToast, toastFailure } from '@/shell/dialogs';
import { useBusy } from '@/shell/hooks/useBusy';
import { LookupField } from '@/shell/lookups/LookupField';
import type { Answer } from '@/shell/service';
import { formatDateTime } from '@/shell/service/dates';
import { getState, useWatch } from '@/shell/store';
import { hasValue } from '@/shell/store/compare';
import { onLogout } from '@/shell/store/logout';
import { ActionBar } from '@/shell/widgets/ActionBar';
import { Button } from '@/shell/widgets/Button';
import { Card } from '@/shell/widgets/Card';

import { ActivityLogScreen } from './ActivityLogScreen';
import { contracts, localities } from './requests';
import { forgetCheckIn, keepCheckIn, emptySite, openCheckIn, type CheckIn } from './siteCheckIn';

/** Shows a message when the list is empty. */
async function orNoData<Row>(asked: Promise<Answer<Row>>): Promise<Answer<Row>> {
  // An empty list is still returned as a successful answer, and a failed one passes through
  // without a message from here.
  const answer = await asked;
  if (answer.ok && answer.rows.length === 0) void alert('No Data');
  return answer;
}

/** The check-in or check-out in flight. It continues after the screen closes, so the next one waits for it. */
let pendingSave: Promise<void> = Promise.resolve();
// Without this, the next user's screen would wait for a request of the user who logged out.
onLogout(() => (pendingSave = Promise.resolve()));

/** Records a technician's arrival at a site (IN) and departure (OUT). The open check-in is stored on the device. */
export function ArrivedatSite() {
  // Undefined until storage has been read.
  const [checkIn, setCheckIn] = useState<CheckIn | null>();
  // Choosing a contract starts again from emptySite and so drops the location, while choosing a
  // location keeps the contract. The contract therefore has to be chosen first.
  const [site, setSite] = useState(emptySite);
  const [remarks, setRemarks] = useState('');
  const [busy, run] = useBusy(undefined, { isSave: true });
  // Passed as an initializer, refusalCheck runs once when the screen mounts, and the function it
  // returns is used for each later answer.
  const [isRefusal] = useState(refusalCheck);

  const RestoreSiteCheckIn = async () => {
    const open = await openCheckIn();
    setCheckIn(open ?? null);
    if (open) setSite(open.site);
  };
  // The storage is read only after the pending save has settled, or a check-in about to be stored
  // would be missed. allSettled lets the restore go on even if that save threw. Running it through
  // run keeps IN and OUT hidden meanwhile.
  useWatch([], () => void run(() => Promise.allSettled([pendingSave]).then(RestoreSiteCheckIn)));

  const forget = async () => {
    await forgetCheckIn();
    setCheckIn(null);
  };

  const SaveSiteAttendance = async (direction: 'IN' | 'OUT') => {
    const at = { contract: site.ContractID, location: site.LocalityID, remarks, type: 1 };
    // Id 0 creates a new record and carries a start time. OUT sends the id of the open check-in
    // with an end time, so the existing record is completed.
    const answer = await saveActivity(
      direction === 'IN'
        ? { ...at, id: 0, start: formatDateTime(), direction: '1' }
        : { ...at, id: checkIn?.recordId ?? 0, end: formatDateTime(), direction: '2' },
    );
    // A refused end might be refused each time and would block IN for good, so the user may remove
    // the check-in from the device. Declining keeps it, and OUT can be tried again.
    if (direction === 'OUT' && isRefusal(answer)) return (await offerToForget(answer, 'this check-in')) ? forget() : undefined;
    if (answer.outcome === 'refused') return toastFailure(answer);
    const recordId = answer.rows[0]?.IDPK;
    // Without an id there is nothing OUT could refer to later, so no check-in is kept. The arrival
    // may exist all the same, hence the warning.
    if (direction === 'IN' && !hasValue(recordId))
      return void alert(answer.error || 'No Internet', 'The arrival may have been saved. Pressing IN again could record it twice.');
    // When OUT gets no proper answer, the check-in and the remarks stay, so the same press can be
    // repeated.
    if (!answer.ok) return void alert(answer.error || 'No Internet');
    if (direction === 'IN' && hasValue(recordId)) setCheckIn(await keepCheckIn(recordId, site));
    else await forget();
    setRemarks('');
    void alert(`Arrived At Site ${direction} Status Saved Successfully`);
  };

  const SubmitSiteStatus = (direction: 'IN' | 'OUT') => {
    if (getState().Netinfo) return showToast('No Internet!!!');
    // The promise goes into pendingSave as soon as the save starts, so a screen opened before the
    // answer finds it.
    void run(() => (pendingSave = SaveSiteAttendance(direction)));
  };

  // The site belongs to the record made by IN and must not change while that is open. Before the
  // storage has been read, checkIn is undefined, which also differs from null: the fields are
  // locked, and IN and OUT are both disabled.
  const isFixed = checkIn !== null || busy;
  return (
    <ActivityLogScreen
      title="Arrived At Site"
      remarks={remarks}
      onRemarks={setRemarks}
      busy={busy}
      footer={
        <ActionBar>
          {busy ? (
            <Button title="Save" busy onPress={() => {}} />
          ) : (
            [
              <Button key="IN" title="IN" disabled={checkIn !== null} onPress={() => SubmitSiteStatus('IN')} />,
              <Button key="OUT" title="OUT" disabled={!checkIn} onPress={() => SubmitSiteStatus('OUT')} />,
            ]
          )}
        </ActionBar>
      }
    >
      <Card apart>
        <LookupField
          label="Contract"
          title="Contract"
          placeholder="Select Contract"
          icon={listIcon}
          value={site.ContractName}
          disabled={isFixed}
          search="none"
          ask={() => orNoData(contracts())}
          idColumn="ContractIDPK"
          nameColumn="ContractName"
          chosen={site.ContractID}
          onChoose={({ ContractIDPK, ContractName }) => setSite({ ...emptySite, ContractID: ContractIDPK, ContractName })}
        />
        <LookupField
          label="Location"
          title="Location"
          placeholder="Select Location"
          icon={listIcon}
          value={site.LocationName}
          disabled={isFixed}
          search="none"
          ask={() => orNoData(localities())}
          idColumn="LocalityIDPK"
          nameColumn="LocalityName"
          chosen={site.LocalityID}
          onChoose={({ LocalityIDPK, LocalityName }) => setSite({ ...site, LocalityID: LocalityIDPK, LocationName: LocalityName })}
        />
      </Card>
    </ActivityLogScreen>
  );
}

const listIcon = { name: 'format-list-bulleted' } as const;
