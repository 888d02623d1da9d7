import { currentWork, type Work } from '../currentWork/work';
import type { SignatureSlot } from './signatureSlots';
import type { Stroke } from './useDrawingPad';

/** Drawings that were not saved yet, so that leaving a page and coming back does not lose them. They end with their work. */
const drafts = new WeakMap<Work, Map<SignatureSlot, readonly Stroke[]>>();

export function draftOf(slot: SignatureSlot): readonly Stroke[] {
  const work = currentWork();
  return (work && drafts.get(work)?.get(slot)) ?? [];
}

export function keepDraft(slot: SignatureSlot, strokes: readonly Stroke[]): void {
  const work = currentWork();
  if (work) drafts.set(work, new Map(drafts.get(work)).set(slot, strokes));
}

export const forgetDraft = (slot: SignatureSlot): void => keepDraft(slot, []);
