import { currentWork, perWork } from '../currentWork/work';
import type { SignatureSlot } from './signatureSlots';
import type { Stroke } from './useDrawingPad';

/** Drawings that were not saved yet, so that leaving a page and coming back does not lose them. */
const drafts = perWork(() => new Map<SignatureSlot, readonly Stroke[]>());

export const draftOf = (slot: SignatureSlot): readonly Stroke[] => drafts().get(slot) ?? [];

export function keepDraft(slot: SignatureSlot, strokes: readonly Stroke[]): void {
  if (currentWork()) drafts().set(slot, strokes);
}

export const forgetDraft = (slot: SignatureSlot): void => keepDraft(slot, []);
