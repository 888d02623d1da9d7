/*
 * Keeps technicians' reports in a list for the organisation and accepts new ones only for assets
 * that exist there.
 */
import { notSaved, saved } from '../../answers';
import type { Module, Slots } from '../../module';
import { perOrganisation } from '../../organisation';
import { assetById } from './state';

/** What technicians have reported about the condition of assets. */
export const assetFeedback = perOrganisation((): Slots[] => []);

export const assetFeedbacks: Module = {
  paths: {
    'FP1833S1/': {
      headers: 'session',
      slots: 20,
      answer: ({ organisation, slots }) => {
        if (!assetById(organisation, slots.p13)) return notSaved('There is no such asset');
        // push returns the new length, so a report into an empty list is saved as number 1.
        return saved(assetFeedback(organisation).push(slots));
      },
    },
  },
};
