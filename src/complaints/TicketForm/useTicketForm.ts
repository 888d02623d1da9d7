import { useRef, useState } from 'react';

import { usePhotos } from '@/capture/photos/usePhotos';
import { withTimeout } from '@/platform/withTimeout';
import { alert, showToast } from '@/shell/dialogs';
import type { PagedRow } from '@/shell/hooks/pages';
import { useUnsent } from '@/shell/hooks/useUnsent';
import { cascade } from '@/shell/lookups/cascade';
import type { Answer } from '@/shell/service';
import { timeLimits } from '@/shell/service/client';
import { useWatch } from '@/shell/store';
import { dropAfterLogout } from '@/shell/store/logout';

import { ticketPhotos } from '../unsentPhotos';
import { loadLookup, LoadPriorityTimes } from './lookups';
import { emptyTicket, missingChoice, type ChoiceName, type Ticket } from './ticket';
import { Fielddata, Resetvalues, withPriorityTimes, type TicketRules } from './ticketRules';
import { useRegistration } from './useRegistration';

const noOwnerYet = () => Promise.reject(new Error('The ticket is not saved yet'));

/** State and save of both ticket screens. `onDone` leaves the screen once the ticket is registered. */
export function useTicketForm(initial: Ticket, rules: TicketRules, onDone: () => void) {
  const [ticket, setTicket] = useState(initial);
  const photos = usePhotos(ticketPhotos, noOwnerYet);
  const registration = useRegistration(onDone);
  const change = (part: Partial<Ticket>) => setTicket((current) => ({ ...current, ...part }));

  // A ticket for an asset loads the natures early, in case the connection is gone when their list is opened.
  const preloadedNatures = useRef<Answer<PagedRow>>(undefined);
  useWatch([], async () => {
    if (initial.asset) preloadedNatures.current = await loadLookup('nature', emptyTicket, rules.filters);
  });

  const loadList = async (name: ChoiceName, search: string | undefined) => {
    const answer = await loadLookup(name, ticket, rules.filters, search);
    const fallback = name === 'nature' && !search ? preloadedNatures.current : undefined;
    return !answer.ok && fallback?.ok ? fallback : answer;
  };

  const timesRequest = useRef<{ asked: Ticket; answer: Promise<Answer<PagedRow>> }>(undefined);

  const pick = async (name: ChoiceName, row: PagedRow) => {
    if (name === 'priority' && ticket.nature.id === '' && ticket.nature.name === '') return alert('Please select the Nature of Complaints');
    const picked = Fielddata(ticket, rules, name, row);
    setTicket(picked);
    if (name !== 'nature') return;
    const request = { asked: picked, answer: LoadPriorityTimes(picked) };
    timesRequest.current = request;
    const { ok, rows } = await request.answer;
    if (timesRequest.current !== request) return;
    timesRequest.current = undefined;
    if (ok) setTicket((current) => withPriorityTimes(current, rules, picked, rows));
  };

  /** On a slow connection Submit can come before the contract's priority and deadlines, so the save waits for them briefly. */
  const withPendingTimes = async (): Promise<Ticket> => {
    const request = timesRequest.current;
    const answer = request && (await dropAfterLogout(withTimeout(timeLimits.panel, () => request.answer).catch(() => undefined)));
    // A later answer must not change the form of a ticket that is already on its way.
    if (!answer) timesRequest.current = undefined;
    return request && answer?.ok ? withPriorityTimes(ticket, rules, request.asked, answer.rows) : ticket;
  };

  const Submit = () => {
    const missing = missingChoice(ticket);
    if (missing) return showToast(missing);
    if (photos.saving) return void alert('Previous image is saving please wait...');
    void registration.start(withPendingTimes());
  };

  const isFrozen = registration.busy || registration.isSaved;
  useUnsent([ticket, photos.tiles('attachments').length], isFrozen);
  return {
    ticket,
    photos,
    registration,
    /** The ticket is being saved or is saved: further edits would be lost. */
    isFrozen,
    isLocked: (name: ChoiceName) => isFrozen || rules.locked.includes(name),
    change,
    loadList,
    onListLoaded: (name: ChoiceName) => change(cascade(rules.cascade, 'open', name, emptyTicket)),
    pick,
    clear: (name: ChoiceName) => setTicket((current) => Resetvalues(current, rules, name)),
    Submit,
  };
}

export type TicketForm = ReturnType<typeof useTicketForm>;
