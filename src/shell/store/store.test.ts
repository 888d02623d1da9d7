/*
 * Checks which fields of the initial state accept a replacement, and that a payload is kept as the
 * same object.
 */
import { createStore } from './createStore';
import { initialState } from './initialState';
import type { StoreAction } from './reducer';

test('the record has its 323 fields, of which 319 can be replaced', () => {
  const fields = Object.keys(initialState);
  const refused = fields.filter((type) => {
    try {
      // The cast gets fixed fields and wrongly typed payloads past the compiler. The reducer looks
      // only at the name, so 'x' is accepted for a field of any type.
      createStore(initialState).cdispatch({ type, payload: 'x' } as unknown as StoreAction);
      return false;
    } catch (error) {
      // Any other error fails the test here instead of counting as a refusal.
      expect(error).toEqual(new Error(`Unhandled action type: ${type}`));
      return true;
    }
  });
  expect(fields).toHaveLength(323);
  expect(refused.sort()).toEqual(['BDMAnaIsAssetdata', 'SiteStatusData', 'SiteStatusPageChange', 'ToggleListedDatas']);
});

test('a payload is stored by reference, and an unknown action type changes nothing', () => {
  const store = createStore(initialState);
  const rows = [{ ComplaintIDPK: 7 }];
  store.cdispatch({ type: 'SelectedCCmComplaint', payload: rows });
  expect(store.cstate.SelectedCCmComplaint).toBe(rows);
  // Names are case-sensitive: the small "s" makes this an unknown field.
  expect(() => store.cdispatch({ type: 'selectedCCmComplaint', payload: [] } as unknown as StoreAction)).toThrow('Unhandled action type');
  expect(store.cstate.SelectedCCmComplaint).toBe(rows);
});
