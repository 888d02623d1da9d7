/*
 * Checks how site settings, picked rows, typed text and saved values combine into a list's value
 * and its refusal. Each case lays a few changes over `initialState`, so a field it does not
 * mention keeps its initial value. Value and refusal are compared separately because they treat an
 * empty saved text differently.
 */
import { initialState, type State } from '@/shell/store/initialState';

import { analysisLists } from './lists';
import { acceptsTypedText, isMandatory, pickListRefusal, pickListValue } from './rules';

const { observation, rootCause, componentsAffected } = analysisLists;
const stateWith = (changes: Partial<State>): State => ({ ...initialState, ...changes });

// The last row shows that null is not taken for 0 and that an absent `RootCauseSel` is off as
// well, although an empty settings array switches both flags on.
test.each<[string, State['SiteSettingListedDatas'], boolean, boolean]>([
  ['no settings', [], true, true],
  ['flags of 0', { RootCauseman: 0, RootCauseSel: 1 }, true, false],
  ['flags as text', { RootCauseman: '1', RootCauseSel: '0' }, false, true],
  ['missing or null flags', { RootCauseman: null }, false, false],
])('mandatory and free text with %s', (_, settings, mandatory, freeText) => {
  expect([isMandatory(rootCause, settings), acceptsTypedText(rootCause, settings)]).toEqual([mandatory, freeText]);
});

const picked = { CCMComponentsAffectednames: [{ CCMCompAffctdIDPK: 3, CCMCompAffctdName: 'Picked' }] };
/**
 * The leading blank and the `#` would be lost if this list's text were trimmed or cleaned.
 */
const typed = { SearchComponentsAffecteddefault: ' Typed #2' };
const saved = (CCMCompAffctName: string | null) => ({ SelectedCCmComplaint: [{ CCMCompAffctName }] });

test.each<[string, Partial<State>, string | null, boolean]>([
  ['a picked row wins', { ...picked, ...typed, ...saved('Saved') }, 'Picked', true],
  ['typed text wins over the saved value and stays as typed', { ...typed, ...saved('Saved') }, ' Typed #2', true],
  ['the saved value is the fallback', saved('Saved'), 'Saved', true],
  ['typed blanks are no value', { SearchComponentsAffecteddefault: ' ' }, null, false],
  ['typed blanks do not replace the saved value', { SearchComponentsAffecteddefault: ' ', ...saved('Saved') }, 'Saved', true],
  ['a saved empty text is no value, but passes the check', saved(''), null, true],
  ['nothing at all', saved(null), null, false],
])('%s', (_, changes, value, passes) => {
  // The expected refusals need the list to be mandatory, which it is as long as the initial state
  // holds no site settings.
  const state = stateWith(changes);
  expect(pickListValue(componentsAffected, state)).toBe(value);
  expect(pickListRefusal({ componentsAffected }, state)?.[1]).toBe(passes ? undefined : componentsAffected.refusal);
});

// In the third row both texts are mere punctuation. The observation's `?` counts because that list
// is not `cleaned`, whereas `? !` keeps only its blank and is refused.
test.each<[string, Partial<State>, string | undefined]>([
  ['the first missing list is reported', {}, observation.refusal],
  ['an optional list is skipped', { SiteSettingListedDatas: { ObservationMan: 1, RootCauseman: 0 } }, rootCause.refusal],
  ['a root cause of which nothing would be sent is empty', { ObservationSearchValue: '?', TypedRootCause: '? !' }, rootCause.refusal],
  ['no list is mandatory', { SiteSettingListedDatas: {} }, undefined],
])('%s', (_, changes, refusal) => {
  expect(pickListRefusal(analysisLists, stateWith(changes))?.[1]).toBe(refusal);
});
