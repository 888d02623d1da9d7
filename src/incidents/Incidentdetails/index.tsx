/*
 * Holds the texts and choices of a new incident, checks them on Next and puts them into the store
 * as one record for the signature page. The registration lives outside the screen, and this form
 * starts a fresh one when it mounts and again when it unmounts. Once the progress is no longer a
 * draft, the fields are locked, but Next still works, so the user can return to the second page
 * and finish.
 */
import { format } from 'date-fns/format';
import { useEffect, useState } from 'react';

import { closeWork } from '@/capture/currentWork/work';
import { confirm, showToast } from '@/shell/dialogs';
import { useUnsent } from '@/shell/hooks/useUnsent';
import { cascade } from '@/shell/lookups/cascade';
import { goBack, openRoute } from '@/shell/navigation';
import { cleanText } from '@/shell/service/cleanText';
import { dayPattern } from '@/shell/service/dates';
import { cdispatch } from '@/shell/store';
import { reloadOverviews } from '@/shell/store/reloadOverviews';
import { AppText } from '@/shell/widgets/AppText';
import { BackNextBar } from '@/shell/widgets/BackNextBar';
import { Card } from '@/shell/widgets/Card';
import { Mytextinput } from '@/shell/widgets/Mytextinput';
import { RemarksField } from '@/shell/widgets/RemarksField';
import { Screen } from '@/shell/widgets/Screen';

import { resetRegistration, useProgress } from '../registration';
import { RegistrationStatus, unfinishedTitle } from '../RegistrationStatus';
import {
  dependents,
  incidentRecord,
  missingEntry,
  noChoices,
  noTexts,
  placePickers,
  type Choices,
  type PickerName,
  type Texts,
} from './form';
import { IncidentPicker } from './IncidentPicker';

const timeNow = () => format(new Date(), 'HH:mm');

/** The first page of a new incident: what happened and where. The next page saves it. */
export function Incidentdetails() {
  const [texts, setTexts] = useState(noTexts);
  const [choices, setChoices] = useState(noChoices);
  // Set once when the form opens and kept, even past midnight. The time below is different: pick
  // renews it with every choice.
  const [date] = useState(() => format(new Date(), dayPattern));
  const [time, setTime] = useState(timeNow);
  const progress = useProgress();
  // Changes can no longer reach an incident that has been sent.
  const isLocked = progress.busy || progress.phase !== 'draft';
  const unfinished = unfinishedTitle(progress);
  useUnsent([texts, choices], progress.phase === 'registered');

  // Photos and the signature last as long as this form, so that no other incident or work order gets them.
  useEffect(() => {
    // The signature slot is shared with preventive work, whose unsaved drawing would otherwise be restored into it.
    closeWork();
    // Unmounting runs the same reset. A registration that is still being sent is not stopped by
    // it: RegisterIncident holds its own observable, sees that this is no longer the current one,
    // and reports by toast or question instead of on the form.
    resetRegistration();
    return resetRegistration;
  }, []);

  // The order of the spreads decides the result: the old choices first, then the emptied
  // dependents over them, and the picked value last. Picking a contract while a floor is set keeps
  // type and division, empties location to spot and stores the new contract.
  const pick = (name: PickerName, choice: Choices[PickerName]) => {
    setChoices({ ...choices, ...cascade(dependents, 'pick', name, noChoices), [name]: choice });
    setTime(timeNow());
  };

  // The record is stored only when nothing is missing, so the second page never receives an
  // incomplete one from here. The payload is a list of one, because that page reads the first
  // element.
  const ValidateIncident = () => {
    const missing = missingEntry(texts, choices);
    if (missing) return showToast(missing);
    cdispatch({ type: 'IncidentDetails', payload: [incidentRecord(texts, choices, date, time)] });
    openRoute('IncidentTechdetails');
  };

  // Only a registration that stopped halfway needs the question. A draft, a finished registration
  // and one still being sent have no unfinished title and are left at once.
  const leave = async () => {
    if (unfinished) {
      const question = {
        title: unfinished,
        text: 'Pictures that are not saved will be lost.',
        no: 'Stay',
        yes: 'Leave',
        destructive: true,
      };
      if (!(await confirm(question))) return;
      // The service has the incident, or may have it, so the overviews are loaded again although
      // the registration did not finish.
      reloadOverviews('uploaded');
    }
    goBack();
  };

  // The update builds on the current texts and not on those of this render, so changes in two
  // fields before the next render are both kept.
  const textField = (name: keyof Texts, title: string, max = 150, lines = 5) => (
    <RemarksField
      title={title}
      max={max}
      numberOfLines={lines}
      editable={!isLocked}
      value={texts[name]}
      cleaning={cleanText}
      onChangeText={(text) => setTexts((current) => ({ ...current, [name]: text }))}
    />
  );
  // Clearing relies on cascade to empty the picker itself along with its dependents, whereas pick
  // adds the new value on its own.
  const picker = (name: PickerName) => (
    <IncidentPicker
      key={name}
      name={name}
      choices={choices}
      disabled={isLocked}
      onPick={(choice) => pick(name, choice)}
      onClear={() => setChoices({ ...choices, ...cascade(dependents, 'clear', name, noChoices) })}
    />
  );

  // The fields stand in the order in which missingEntry checks them, so the first message concerns
  // the topmost gap. Keep the two in step.
  return (
    <Screen
      title="Incident"
      onBack={() => void leave()}
      footer={
        <>
          <RegistrationStatus action="Next, then Register," />
          <BackNextBar onBack={leave} onNext={ValidateIncident} />
        </>
      }
    >
      <Card apart>
        <AppText kind="title" role="heading">
          Incident Details
        </AppText>
        {textField('Incidents', 'Incident *')}
        {picker('type')}
        {textField('Reason', 'Reason of Incident')}
        {textField('Actiontaken', 'Action taken *')}
        {textField('Recommendation', 'Recommendation')}
        {placePickers.map(picker)}
        <Mytextinput title="Incident date" value={date} editable={false} />
        <Mytextinput title="Incident time" value={time} editable={false} />
        {textField('Remarks', 'Remarks', 100, 2)}
      </Card>
    </Screen>
  );
}
