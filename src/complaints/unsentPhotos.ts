import { pendingOf } from '@/capture/currentWork/work';
import { saveMedia } from '@/capture/media/mediaStore';
import type { PhotoSpec } from '@/capture/photos/photoSpec';
import type { Answer } from '@/shell/service';
import { formatDateTime } from '@/shell/service/dates';
import { cdispatch, getState } from '@/shell/store';
import { onLogout } from '@/shell/store/logout';
import { observable } from '@/shell/store/observable';
import type { Id, NewPhoto } from '@/shell/store/records';

import type { SavedTicket } from './unroutedTickets';

/** A ticket's photos stay on the phone until the ticket has an id. */
export const ticketPhotos: PhotoSpec<'attachments'> = {
  form: 290,
  kept: true,
  lists: {
    attachments: {
      field: 'SelectComplaintImages',
      code: '',
      prefix: 'RegisterCompalint_',
      numbered: true,
      text: (count) => ` Attachments  (${count}/5)`,
      limit: 5,
      title: 'Attachments',
      removeTitle: 'Remove Asset Image',
      chooser: { title: 'Attachments', camera: 'Capture', library: 'Select Photo' },
      bothSources: true,
    },
  },
};

/** Photos of a registered ticket that the service has not accepted yet. They count as unsent once a request has failed. */
export type UnsentPhotos = SavedTicket & { photos: readonly NewPhoto[]; isSending: boolean; hasFailed: boolean };

const unsent = observable<readonly UnsentPhotos[]>([]);
onLogout(() => unsent.set([]));

export const useUnsentPhotos = unsent.useValue;

/** Moves photos from the form to their ticket, so that the next ticket can't take them along. Those removed meanwhile are left out. */
export function bindPhotos(ticket: SavedTicket, attached: readonly NewPhoto[]): void {
  const inForm = getState().SelectComplaintImages;
  const photos = inForm.filter((photo) => attached.includes(photo));
  if (photos.length === 0) return;
  cdispatch({ type: 'SelectComplaintImages', payload: inForm.filter((photo) => !photos.includes(photo)) });
  unsent.set([...unsent.get(), { ...ticket, photos, isSending: false, hasFailed: false }]);
}

/** The save stays in this queue until it is accepted, so that the logout warns of photos that would be lost. */
const queueOf = (complaintId: Id) => pendingOf({ module: 'ticket', key: complaintId });

export function discardPhotos(complaintId: Id): void {
  queueOf(complaintId).forget('photos');
  unsent.set(unsent.get().filter((one) => one.complaintId !== complaintId));
}

/** Sends a ticket's photos in one request. Returns the answer if it failed; the photos then stay unsent. */
export async function SaveMediaRecords(complaintId: Id): Promise<Answer<unknown> | undefined> {
  const waiting = unsent.get().find((one) => one.complaintId === complaintId);
  if (!waiting || waiting.isSending) return undefined;
  const change = (state: Partial<UnsentPhotos>) =>
    unsent.set(unsent.get().map((one) => (one.complaintId === complaintId ? { ...one, ...state } : one)));

  change({ isSending: true });
  const common = { kind: 'image', path: null, unnamed: 0, owner: complaintId, form: ticketPhotos.form, time: formatDateTime() } as const;
  const media = waiting.photos.map(({ ImgCode: code, filename: name, ImgPath: source }, index) => ({
    ...common,
    code,
    name,
    source,
    first: index === 0,
  }));
  const answer = await queueOf(complaintId).save('photos', () => saveMedia(...media));
  if (answer.ok) discardPhotos(complaintId);
  else change({ isSending: false, hasFailed: true });
  return answer.ok ? undefined : answer;
}
