/*
 * Pins how an acknowledgement becomes numbered slots: the occupant's signature goes through
 * signatureMedium and positionalRecord together, the feedback through acknowledgementSlots alone.
 */
import { positionalRecord } from '@/capture/media/mediaRecord';

import { acknowledgementSlots, signatureMedium } from './records';

// ModFormID matches as number or string; 784 has no entry of its own and falls back to '12'.
// Slashes turn into dashes, so BDM/26/17 gives BDM-26-17 in the name.
test.each([
  ['BDM', { ComplaintNo: 'B-17', ModFormID: 700 }, '4', 'BDM_B-17_Occupant.png', 700],
  ['BDM', { ComplaintNo: 'BDM/26/17', ModFormID: '701' }, '25', 'BDM_BDM-26-17_Occupant.png', 701],
  ['PPM', { WorkOrder: 'P-3', ModFormID: 784 }, '12', 'PPM_P-3_Occupant.png', 784],
] as const)('the signature of %s %j has the picture code %s', (module, row, code, name, form) => {
  const medium = signatureMedium(module, { ...row, TransactionID: 905 }, 'AAAA');
  expect(positionalRecord(medium, '15')).toMatchObject({
    p2: code,
    p3: name,
    p6: 'data:image/png;base64,AAAA',
    p8: 'png',
    p9: 'sign',
    p11: 0,
    p14: 905,
    p15: form,
    p16: '3',
  });
});

const rows = [
  { ComplaintIDPK: 7, PPMCreationAssetIDPK: 31 },
  { ComplaintIDPK: '5', PPMCreationAssetIDPK: 32 },
];

// Only PPM sends a contact. An empty name makes the slot null even when email and mobile are
// given, while empty later parts keep their commas, as in 'Ann,,'.
test.each([
  ['BDM', ['Ann', 'a@b.com', '123'], { p1: '1', p6: '7,5', p8: null }],
  ['PPM', ['Ann', 'a@b.com', '123'], { p1: '2', p6: '31,32', p8: 'Ann,a@b.com,123' }],
  ['PPM', ['', 'a@b.com', '123'], { p1: '2', p6: '31,32', p8: null }],
  ['PPM', ['Ann', '', ''], { p1: '2', p6: '31,32', p8: 'Ann,,' }],
  ['PPM', ['Lee,Ann', 'a,b', '1,2'], { p1: '2', p6: '31,32', p8: 'Lee Ann,a b,1 2' }],
] as const)('a %s acknowledgement with the contact %j', (module, [name, email, mobile], expected) => {
  const feedback = { rating: 4, remarks: ' Fine, thanks! ', contact: { name, email, mobile } };
  expect(acknowledgementSlots(module, rows, feedback, 88)).toEqual({ p2: 4, p3: 88, p7: ' Fine, thanks! ', ...expected });
});
