/*
 * Tables of entries and the refusal that each leads to, for the technician's sign-off and for the
 * occupant's contact data; undefined means that nothing is refused.
 */
import { initialState } from '@/shell/store/initialState';

import { contactRefusal } from './contactRefusal';
import { signOffRefusal, type SignOff } from './signOff';

const signOff: SignOff = {
  signer: 'Technician',
  remarksField: 'PPMEmpFeedBack',
  signature: { value: '5', param: 'Tech', ImgCode: '21', ModFormID: 914 },
};
const noRemarks = 'Technician Remarks should not be empty';

// Remarks come before the signature. Punctuation alone and Arabic letters count as empty, but two
// blanks do not.
test.each([
  ['', '', noRemarks],
  ['?! …', 'ok', noRemarks],
  ['تم العمل', 'ok', noRemarks],
  ['  ', 'ok', undefined],
  ['Done.', 'notok', 'Technician signature should not be empty'],
  ['Done.', 'ok', undefined],
])('remarks "%s" with the drawn flag "%s": %s', (PPMEmpFeedBack, HouseKeepingTechSignDrag, refusal) => {
  // The flag of another signature is "ok" in every row, so the "notok" row would pass if
  // signOffRefusal read the wrong one.
  expect(signOffRefusal(signOff, { ...initialState, PPMEmpFeedBack, HouseKeepingTechSignDrag, PPMTechSignDrag: 'ok' })?.[1]).toBe(refusal);
});

// Beside a valid e-mail, six digits are refused and seven pass. Without an e-mail even "12"
// passes.
test.each([
  ['', '12', undefined],
  ['farah @example.co.uk', '', undefined],
  ['farah@example.com', '1234567', undefined],
  ['farah@example.com', '123456', ['mobile', 'Please enter the Valid Mobile No.']],
  ['farah@example.info', '12', ['email', 'Please enter a valid email address !']],
  ['a'.repeat(50), '', ['email', 'Please enter a valid email address !']],
])('e-mail "%s" and mobile "%s": %s', (email, mobile, refusal) => {
  expect(contactRefusal({ email, mobile })).toEqual(refusal);
});
