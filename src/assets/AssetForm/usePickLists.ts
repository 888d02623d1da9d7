/*
 * Defines the four pick lists and builds their requests from the asset and the current change.
 * `askAhead` starts a request before its list is opened, and `ask` uses that answer if it is for
 * exactly the same request.
 */
import { useRef } from 'react';

import type { PagedRow } from '@/shell/hooks/pages';
import { commonSelect, type Answer } from '@/shell/service';
import type { AssetDetailRow } from '@/shell/store/records';

import { pickSlots, type AssetChange, type PickName } from './assetChange';

/** The pick lists and their response columns. */
export const pickLists = {
  floor: { title: 'Floor', kind: 'ASSETFLOORIDPK', id: 'FloorIDPK', name: 'FloorName' },
  spot: { title: 'Spot', kind: 'ASSETSPOTIDPK', id: 'SpotIDPK', name: 'SpotName' },
  make: { title: 'Make', kind: 'MAKEIDPK', id: 'MakeIDPK', name: 'MakeName' },
  model: { title: 'Model', kind: 'MODELIDPK', id: 'ModelIDPK', name: 'ModelName' },
} as const;

type PickAnswer = Promise<Answer<PagedRow>>;

export function usePickLists(asset: AssetDetailRow) {
  // Holds one early request at a time; a ref, because no rendering depends on it.
  const ahead = useRef<{ key: string; answer: PickAnswer }>(undefined);

  // The key covers everything that shapes the request. With floor 99 chosen, page 1 of the spots
  // has p3 99, so an answer fetched for another floor never matches.
  const request = (name: PickName, change: AssetChange, page: number, search?: string) => {
    const slots = pickSlots(asset, change, name, search);
    const { kind } = pickLists[name];
    return { key: JSON.stringify([kind, slots, page]), send: (): PickAnswer => commonSelect(kind, slots, { page }) };
  };

  return {
    /** Prefetches the list that the user needs next. */
    askAhead: (name: PickName, change: AssetChange) => {
      const { key, send } = request(name, change, 1);
      ahead.current = { key, answer: send() };
    },
    ask: async (name: PickName, change: AssetChange, page: number, search?: string): PickAnswer => {
      const { key, send } = request(name, change, page, search);
      // A request still under way is awaited instead of being sent twice.
      const early = ahead.current?.key === key ? await ahead.current.answer : undefined;
      ahead.current = undefined;
      // An early answer serves once, and a failed one is replaced by a fresh request.
      return early?.ok ? early : send();
    },
  };
}
