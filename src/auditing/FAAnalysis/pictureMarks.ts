import { perWork, type Work } from '@/capture/currentWork/work';
import { observable } from '@/shell/store/observable';
import type { Line } from '@/steps/checklist/line';

/** By check point id, the `FAImage` of the pictures that were saved or removed in this audit, also while its checklist was closed. */
const marksOf = perWork(() => observable<Readonly<Record<string, 0 | 1>>>({}));

export function markPicture(work: Work, id: string, FAImage: 0 | 1): void {
  const marks = marksOf(work);
  marks.set({ ...marks.get(), [id]: FAImage });
}

export function useMarkedLines(work: Work, lines: readonly Line[]): readonly Line[] {
  const marks = marksOf(work).useValue();
  return lines.map((line) => (line.id in marks ? { ...line, row: { ...line.row, FAImage: marks[line.id] } } : line));
}
