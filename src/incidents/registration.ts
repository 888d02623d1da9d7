import { saveRegistryMedia } from '@/capture/media/mediaStore';
import { alertFailure, confirm, failureText, showToast } from '@/shell/dialogs';
import { isInconclusive, type Answer } from '@/shell/service';
import { formatDateTime } from '@/shell/service/dates';
import { isPositive } from '@/shell/store/compare';
import { onLogout } from '@/shell/store/logout';
import { observable } from '@/shell/store/observable';
import type { Id, NewPhoto, SignatureRecord } from '@/shell/store/records';
import { reloadOverviews } from '@/shell/store/reloadOverviews';
import { resetFields } from '@/shell/store/resetFields';
import type { IncidentRecord } from '@/shell/store/rows/incidents';

import { photoMedia, signatureMedium } from './pictures';
import { findIncidentIds, SaveIncident, SeekIncident } from './requests';

export type Progress = {
  /** "unconfirmed": the incident was sent, but its id is not known. The later phases name the last thing that was saved. */
  phase: 'draft' | 'unconfirmed' | 'incident' | 'photos' | 'registered';
  busy: boolean;
  id: Id;
  /** The time in the incident and in all its pictures. */
  time: string;
  /** Pictures whose save got no answer. The service may have them, so a retry must send exactly these. */
  unanswered?: Partial<Pick<Entries, 'photos' | 'signature'>>;
};

type Entries = { incident: IncidentRecord; photos: readonly NewPhoto[]; signature: SignatureRecord };

export const registeredText = 'This Incident registered successfully';

const newRegistration = () => observable<Progress>({ phase: 'draft', busy: false, id: '', time: '' });
type Registration = ReturnType<typeof newRegistration>;

/** The registration of the open form. It is kept outside the screens, because the user can leave them while it is sent. */
const current = observable(newRegistration());
onLogout(() => current.set(newRegistration()));

export const useProgress = (): Progress => current.useValue().useValue();

export function resetRegistration(): void {
  current.set(newRegistration());
  resetFields(['Incidentimages', 'PPMTechSign', 'PPMTechSignDrag']);
}

const update = (registration: Registration, change: Partial<Progress>) => registration.set({ ...registration.get(), ...change });

/** Checks for a duplicate and saves the incident. Returns the answer that stopped it, if any. */
async function saveIncident(registration: Registration, incident: IncidentRecord): Promise<Answer<unknown> | undefined> {
  const { phase, time } = registration.get();
  const seek = await SeekIncident(incident, time);
  if (!seek.ok) {
    if (phase !== 'unconfirmed' || isInconclusive(seek)) return seek;
    // After an unanswered save the duplicate may be our own incident.
    const found = await findIncidentIds(incident);
    const [id] = found.rows;
    if (id === undefined) return isInconclusive(found) ? found : seek;
    update(registration, { phase: 'incident', id });
    return undefined;
  }
  const save = await SaveIncident(incident, time);
  const id = save.rows[0]?.IDPK ?? '';
  if (save.ok && isPositive(id)) {
    update(registration, { phase: 'incident', id });
    return undefined;
  }
  update(registration, { phase: save.outcome === 'refused' ? 'draft' : 'unconfirmed' });
  // Without an id the pictures can't be saved, so an accepted save counts as unanswered.
  return save.ok ? { ...save, ok: false, outcome: 'none', message: '' } : save;
}

/** Runs the steps that are not done yet. Returns the answer that stopped them, if any. */
async function sendRemaining(registration: Registration, entries: Entries): Promise<Answer<unknown> | undefined> {
  const { incident, photos, signature } = { ...entries, ...registration.get().unanswered };
  if (registration.get().phase === 'draft') update(registration, { time: formatDateTime() });
  const failure = registration.get().id === '' ? await saveIncident(registration, incident) : undefined;
  if (failure) return failure;

  const { phase, id, time } = registration.get();
  if (phase === 'incident' && photos.length > 0) {
    const answer = await saveRegistryMedia(...photoMedia(photos, id, time));
    update(registration, { unanswered: isInconclusive(answer) ? { photos } : undefined });
    if (!answer.ok) return answer;
    update(registration, { phase: 'photos' });
  }
  const answer = await saveRegistryMedia(signatureMedium(signature, id, time));
  update(registration, { unanswered: isInconclusive(answer) ? { signature } : undefined });
  if (!answer.ok) return answer;
  update(registration, { phase: 'registered' });
  return undefined;
}

/** Registers the open form's incident. After a failure, the next call continues at the step that failed. */
export async function RegisterIncident(entries: Entries, registration = current.get()): Promise<void> {
  if (registration.get().busy || registration.get().phase === 'registered') return;
  update(registration, { busy: true });
  const failure = await sendRemaining(registration, entries).finally(() => update(registration, { busy: false }));
  const isFormOpen = registration === current.get();

  if (!failure) {
    reloadOverviews('uploaded');
    if (!isFormOpen) showToast(registeredText);
    return;
  }
  if (isFormOpen) return alertFailure(failure);
  // The form is closed, so this question is the last chance to send what was entered.
  const title = registration.get().id === '' ? 'The incident is not confirmed' : 'The incident is saved, but not all its pictures';
  if (await confirm({ title, text: failureText(failure), no: 'Discard', yes: 'Send again' })) await RegisterIncident(entries, registration);
}
