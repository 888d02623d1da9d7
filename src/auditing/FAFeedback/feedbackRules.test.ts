/*
 * Pins down the order in which missing or bad feedback is reported, what passes without complaint,
 * and which characters a name or remarks may hold. Each table row changes a few fields of a
 * feedback that passes, so a refusal can come only from those changes or from the audit row beside
 * them.
 */
import type { AuditRow } from '@/shell/store/rows/auditing';

import { feedbackRefusal, isAllowedText, type Feedback } from './feedbackRules';

/**
 * Passes as it stands: address and number may be empty, while the signature flag has to be exactly
 * 'ok'.
 */
const complete: Feedback = {
  OccupantNameAdd: 'Farah',
  CCMFeedBack: 'Fine',
  OccupantEmailAdd: '',
  OccupantContactAdd: '',
  OccupantDetailsData: [],
  FAOccuSignDrag: 'ok',
};
const untyped = { OccupantNameAdd: '', CCMFeedBack: '' };
/**
 * Both parts fail: the address lacks a top-level domain, and the number has six characters where
 * seven are needed.
 */
const badContact = { OccupantEmailAdd: 'farah@example', OccupantContactAdd: '123456' };
/**
 * The address here would be refused if it were typed. It passes in the table because only typed
 * fields are checked.
 */
const stored = { RMCCMOccupantDetIDPK: 1, RMCCMOccupantName: 'Farah', RMCCMOccupantRemarks: 'Fine', RMCCMOccupEmail: 'no address' };

test.each<[string, Partial<Feedback>, AuditRow, RegExp | undefined]>([
  ['the name comes first', { ...untyped, ...badContact, FAOccuSignDrag: '' }, { RMCCMOccupantName: null }, /Name/],
  ['then the remarks', { ...untyped, ...badContact, FAOccuSignDrag: '' }, { RMCCMOccupantName: 'Farah' }, /Remarks/],
  ['then the signature', { ...badContact, FAOccuSignDrag: '' }, {}, /Signature/],
  ['then the e-mail address', badContact, {}, /email/],
  ['the mobile number is checked without an address too', { OccupantContactAdd: '123456' }, {}, /Mobile/],
  ['a long top-level domain', { OccupantEmailAdd: 'farah@example.info' }, {}, /email/],
  ['blanks in an address, any seven characters', { OccupantEmailAdd: 'f h@example.co.uk ', OccupantContactAdd: 'abcdefg' }, {}, undefined],
  ['a name of blanks', { OccupantNameAdd: ' ' }, {}, undefined],
  ["the row's name and remarks", untyped, { RMCCMOccupantName: 'Farah', RMCCMOccupantRemarks: 'Fine' }, undefined],
  ['stored answers, which are not checked again', { ...untyped, OccupantDetailsData: [stored] }, {}, undefined],
  ["a standby's empty record", { ...untyped, OccupantDetailsData: [{ RMCCMOccupantDetIDPK: 1, RMCCMOccupantName: null }] }, {}, /Name/],
])('%s', (_, change, audit, refusal) => {
  // A refusal is a pair of field and message, and the message is compared. Where the table has
  // undefined, the optional chaining gives undefined too, so the row expects no refusal.
  expect(feedbackRefusal({ ...complete, ...change }, audit)?.[1]).toEqual(refusal && expect.stringMatching(refusal));
});

test('name and remarks take only letters, digits and white space', () => {
  // The apostrophe, hyphen, accented letter and underscore each rule out a whole text, while the
  // line break in the second one counts as white space.
  expect(['', 'Flat 4\nB', "O'Neil", 'Anne-Marie', 'José', 'a_b'].filter(isAllowedText)).toEqual(['', 'Flat 4\nB']);
});
