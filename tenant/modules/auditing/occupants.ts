/*
 * Reads and saves the feedback of an audit's occupant, which is kept on the audit itself. Both
 * paths check the slots first and then look the audit up by its work-order number, not by its id.
 * The save also compares the record id that was sent with the stored one, so a client has to know
 * the current record before it can change it.
 */
import { rows, saved } from '../../answers';
import { checkLayout, numbered, orNull, slotTests } from '../../layout';
import { BadRequest, type Call, type Module, type Slot } from '../../module';
import { audits, type Audit } from './data';

const { any, id, text, rating, time, user } = slotTests;
const entry = orNull(text);
const group = (value: Slot, { person }: Call) => value === String(person?.groupId);

const selectLayout = { ...numbered(Array(29).fill(null)), p15: id, p23: 1, p24: 10, p25: 'RMCCMOCCUPANTDETID', p28: group, p29: user };
/**
 * p1 and p13 accept any value here because the save handler checks them against the audit
 * afterwards.
 */
const saveLayout = numbered([
  any,
  null,
  entry,
  entry,
  entry,
  null,
  null,
  entry,
  orNull(rating),
  0,
  0,
  null,
  any,
  1,
  0,
  user,
  time,
  user,
  time,
]);

/**
 * The number differs from the id: the first audit has the id 60001 and the number 260401.
 */
function auditByNumber({ organisation }: Call, number: Slot): Audit {
  const audit = audits(organisation).find((one) => String(one.number) === String(number));
  if (!audit) throw new BadRequest(`No audit with the number ${number}`);
  return audit;
}

/** The occupant's feedback. An audit has at most one record, so a second one is a bad request. */
export const auditOccupants: Module = {
  paths: {
    'FP1908S3/': {
      headers: 'token',
      slots: 29,
      // An audit without feedback answers no rows, while an unknown number is a bad request.
      answer: (call) => {
        checkLayout(call, call.slots, selectLayout);
        const { occupant } = auditByNumber(call, call.slots.p15);
        if (!occupant) return rows([]);
        return rows([
          {
            RMCCMOccupantDetIDPK: occupant.id,
            RMCCMOccupantName: occupant.name,
            RMCCMOccupContactNo: occupant.mobile,
            RMCCMOccupEmail: occupant.email,
            RMCCMOccupantRemarks: occupant.remarks,
            RMCCMOccupantRating: occupant.rating,
          },
        ]);
      },
    },
    'FP1908S1/': {
      headers: 'token',
      slots: 19,
      answer: (call) => {
        const { p1, p3: name, p4: mobile, p5: email, p8: remarks, p9: stars, p13 } = call.slots;
        checkLayout(call, call.slots, saveLayout);
        const audit = auditByNumber(call, p13);
        // The first save must send the number 0, and audit 60001 then gets the record 760001.
        // Later saves must send 760001 as a number, since the comparison is strict; they replace
        // the whole record, so a null field clears the earlier entry.
        const expected = audit.occupant?.id ?? 0;
        if (p1 !== expected) throw new BadRequest(`Audit ${audit.number} takes occupant record ${expected}, not ${p1}`);
        audit.occupant = { id: expected || 700_000 + audit.id, name, mobile, email, remarks, rating: stars };
        return saved(audit.occupant.id);
      },
    },
  },
};
