import { useLayoutEffect, type RefObject } from 'react';

/**
 * Keeps a list's recycled cells in the document in the order of their rows. Tab and screen readers follow that order, and would
 * otherwise leave the list at a cell that has been reused further down.
 */
export function useRowOrder(cell: RefObject<HTMLElement>, index: number): void {
  useLayoutEffect(() => {
    const { current: element } = cell;
    element.setAttribute('data-row', String(index));
    const cells = Array.from((element.parentElement as HTMLElement).children) as HTMLElement[];
    const next = cells.find(({ dataset }) => Number(dataset.row) > index) ?? null;
    if (element.nextElementSibling !== next) element.parentElement?.insertBefore(element, next);
  }, [cell, index]);
}
