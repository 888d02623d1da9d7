/*
 * Saves the occupant's details and rating for a preventive work order. The layout check comes
 * first, then the order is found and the record id compared, and only then is `saved` replaced, so
 * a rejected call changes nothing.
 */
import { saved } from '../../answers';
import { checkLayout, orNull, slotTests } from '../../layout';
import { BadRequest, type Module } from '../../module';
import { findOrder } from './findOrder';

const { id, time, text, rating, user } = slotTests;

/**
 * Its keys also set the number of slots that the path takes. Plain values are fixed; the others
 * are tests.
 */
const layout = {
  PPMOccupantDetIDPK_int: orNull(id),
  PPMOccupantDetCode_varchar: null,
  PPMOccupantName_varchar: text,
  PPMOccupContactNo_varchar: text,
  PPMOccupEmail_varchar: text,
  PPMOccupantAddress_varchar: null,
  PPMOccupantDate_datetime: time,
  PPMOccupantRemarks_varchar: text,
  PPMOccupantRating_int: rating,
  IsDraft_bit: '0',
  Remarks_varchar: null,
  PPMCreationAssetID_int: id,
  IsActive_bit: '1',
  DeleStat_bit: '0',
  CreatedUserID_int: user,
  CreatedTtm_datetime: time,
  UpdatedUserID_int: user,
  UpdatedTtm_datetime: time,
};

/** The occupant record of a preventive work order. Each work order has one. */
export const plannedOccupants: Module = {
  paths: {
    'PPMCreationOccupantDetails_Save/': {
      headers: 'token',
      slots: Object.keys(layout).length,
      answer: (call) => {
        const { slots } = call;
        checkLayout(call, slots, layout);
        const order = findOrder(call.organisation, 'preventive', slots.PPMCreationAssetID_int);
        if (!order) throw new BadRequest(`No work order ${slots.PPMCreationAssetID_int}`);
        // Derived from the order, so saving again overwrites the same record: order 30001 has
        // record 730001.
        const occupantRecordId = 700_000 + order.id;
        // A null id means a first save and passes. Any other id must be this order's own.
        if (Number(slots.PPMOccupantDetIDPK_int ?? occupantRecordId) !== occupantRecordId)
          throw new BadRequest(`Occupant record ${slots.PPMOccupantDetIDPK_int} belongs to another work order`);
        // The spread keeps the start time and the technician's remarks, which this form does not
        // send.
        order.saved = {
          ...order.saved,
          occupantRecordId,
          occupantName: slots.PPMOccupantName_varchar,
          occupantContact: slots.PPMOccupContactNo_varchar,
          occupantEmail: slots.PPMOccupEmail_varchar,
          occupantRemarks: slots.PPMOccupantRemarks_varchar,
          rating: slots.PPMOccupantRating_int,
        };
        return saved(occupantRecordId);
      },
    },
  },
};
