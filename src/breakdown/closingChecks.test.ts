/*
 * Checks which refusal comes first when closing is blocked, for the analysis page and for the
 * execution screen. Each case starts from `complete`, which passes both checks, and changes only
 * the fields it names. Just the message, the second item of a refusal, is compared.
 */
import { initialState, type State } from '@/shell/store/initialState';
import type { SignatureRecord } from '@/shell/store/records';

import { analysisClosingRefusal, executionRefusal } from './closingChecks';

type Case = [title: string, changes: Partial<State>, refusal: RegExp];

/**
 * The test bodies turn a missing refusal into an empty string, which is what this pattern matches.
 */
const passes = /^$/;
const closure = /^Work order closure not permitted/;
/**
 * Names saved on the work order satisfy the lists without a new pick.
 */
const saved = { CCMActionCdName: 'Reset', CCMServCarrOutName: 'Cleaned', CCMConOnLeavName: 'Working' };
const signature = [{ AdminImageIDPK: 7 } as SignatureRecord];
const complete: State = {
  ...initialState,
  SelectedCCmComplaint: [saved],
  IntimatetoClose: 'Yes',
  CCMEmpFeedBack: 'Seal replaced',
  BDMTechSignDrag: 'ok',
  BDMExeTechSignDrag: 'ok',
};
/**
 * Clears several answers at once, so the message that appears shows which check runs first.
 */
const empty = { SelectedCCmComplaint: [{}], CCMEmpFeedBack: '', BDMTechSignDrag: '', BDMExeTechSignDrag: '' };
/**
 * The flag is text here and a number in other cases; both must forbid closing.
 */
const savedAsBlocking = { SelectedCCmComplaint: [{ ...saved, IsAllmain: '1' }] };

// The remark rows pin down `isEmptyWhenSent`: " ?! " counts as empty, two blanks don't. A picked
// condition replaces the work order's row altogether, so even its null flag lets the closing pass.
test.each<Case>([
  ['complete', {}, passes],
  ['the lists come first', empty, /^Action code/],
  ['then the remarks', { ...empty, SelectedCCmComplaint: [saved] }, /^Technician Remark should/],
  ['remarks of which nothing would be sent', { CCMEmpFeedBack: ' ?! ' }, /^Technician Remark should/],
  ['remarks of blanks count', { CCMEmpFeedBack: '  ' }, passes],
  ['the signature comes before the closure rule', { ...savedAsBlocking, BDMTechSignDrag: 'notok' }, /^Technician signature should/],
  ["a stored signature counts after the occupant's pad cleared the flag", { BDMTechSign: signature, BDMTechSignDrag: '' }, passes],
  ['a picked condition forbids closing', { CCMConditionOnLeavingnames: [{ IsAllmain: 1 }] }, closure],
  ["a typed condition takes the work order's flag", { ...savedAsBlocking, SearchConditionOnLeavingdefault: 'Fine' }, closure],
  ["a picked condition overrides the work order's flag", { ...savedAsBlocking, CCMConditionOnLeavingnames: [{ IsAllmain: null }] }, passes],
  ['No skips the lists and the closure rule', { IntimatetoClose: 'No', SelectedCCmComplaint: [{ IsAllmain: 1 }] }, passes],
  ['No still needs the signature', { IntimatetoClose: 'No', BDMTechSignDrag: '' }, /^Technician signature should/],
])('analysis: %s', (_, changes, refusal) => {
  // The spread is shallow: a case that gives `SelectedCCmComplaint` replaces the whole array,
  // saved names included.
  expect(analysisClosingRefusal({ ...complete, ...changes })?.[1] ?? '').toMatch(refusal);
});

// The order differs from the analysis: signature, lists, remarks, closure rule. "No" doesn't lift
// the closure rule here. With a typed action code the first list passes, so the refusal names
// Carried Out.
test.each<Case>([
  ['complete', {}, passes],
  ['the signature comes first', empty, /^Technician signature is empty/],
  ['a stroke on another pad is no signature', { BDMExeTechSignDrag: '', SignDrag: true }, /^Technician signature is empty/],
  ['then the lists', { ...empty, EXETechSign: signature, ExecSearchActionCodedefault: 'Reset' }, /^Carried Out/],
  ["the analysis page's picks don't count", { SelectedCCmComplaint: [{}], CCMActionCodenames: [{}] }, /^Action code/],
  ['the remarks come before the closure rule', { ...savedAsBlocking, CCMEmpFeedBack: '' }, /^Technician remarks is empty/],
  ['a picked condition forbids closing', { IntimatetoClose: 'No', ExecCCMConditionOnLeavingnames: [{ IsAllmain: '1' }] }, closure],
])('execution: %s', (_, changes, refusal) => {
  expect(executionRefusal({ ...complete, ...changes })?.[1] ?? '').toMatch(refusal);
});
