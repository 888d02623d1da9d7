/*
 * Describes what each slot must hold when a technician's record of a stage is sent. The layout
 * functions build their rules for one request from the work order, the record itself and whether
 * it is a seek or a save. `stageForms` puts each stage's layout together with the slot that names
 * the order and the columns to fill afterwards.
 */
import { slotTests, type Layout } from '../../layout';
import type { Slot, Slots } from '../../module';
import type { Stage, WorkOrder } from './data';

/**
 * `order` supplies the expected ids and coordinates, `record` the values that other slots must
 * repeat.
 */
type Context = { order: WorkOrder; record: Slots; isSeek: boolean };

/**
 * Nothing chosen is null; an empty string is refused.
 */
const isName = (value: Slot) => value === null || (typeof value === 'string' && value !== '');
const isMinutes = (value: Slot) => typeof value === 'number' && Number.isInteger(value) && value >= 1;
/**
 * Compares as text, so 12 and '12' are the same id.
 */
const sameAs = (id: Slot) => (value: Slot) => String(value) === String(id);

/**
 * A seek and a save differ in types as well as values: p30 is '1' in one and 1 in the other. The
 * slots p22, p35 and p37 must repeat p8, and p23 must repeat p17.
 */
function analysisLayout({ order, record, isSeek }: Context): Layout {
  // Null is accepted in a save, but not in a seek.
  const isOccupantRemarks = (value: Slot) => slotTests.cleaned(value) || (!isSeek && value === null);
  return {
    p1: sameAs(order.analysis.recordId),
    p2: '1',
    p3: isName,
    p4: slotTests.cleaned,
    p5: isName,
    p6: isName,
    p7: slotTests.time,
    p8: slotTests.time,
    p9: isMinutes,
    p10: null,
    p11: null,
    p12: slotTests.cleaned,
    p13: order.columns.BuildingLatitude ?? null,
    p14: order.columns.BulidingLongitude ?? null,
    p15: isSeek ? 0 : '0',
    p16: slotTests.rating,
    p17: isOccupantRemarks,
    p18: slotTests.any,
    p19: slotTests.any,
    p20: slotTests.any,
    p21: '',
    p22: record.p8,
    p23: record.p17,
    // The number 0 isn't accepted, though the string '0' is.
    p24: (value) => value === '0' || value === '1' || value === 1,
    p25: isSeek ? '' : null,
    p26: isSeek ? '0' : 0,
    p27: '',
    p28: null,
    p29: sameAs(order.id),
    p30: isSeek ? '1' : 1,
    p31: (value) => value === null || slotTests.id(value),
    p32: isSeek ? '1' : 1,
    p33: '0',
    p34: slotTests.user,
    p35: record.p8,
    p36: slotTests.user,
    p37: record.p8,
  };
}

/**
 * The coordinates come in the opposite order to the analysis: longitude first, then latitude. Here
 * p30 and p32 repeat p7.
 */
const executionLayout = ({ order, record, isSeek }: Context): Layout => ({
  p1: sameAs(order.execution?.recordId),
  p2: '1',
  p3: '',
  p4: '',
  p5: '',
  p6: slotTests.time,
  p7: slotTests.time,
  p8: isMinutes,
  p9: slotTests.cleaned,
  p10: '',
  p11: order.columns.BulidingLongitude ?? null,
  p12: order.columns.BuildingLatitude ?? null,
  p13: isName,
  p14: isName,
  p15: isSeek ? (value) => typeof value === 'string' && value !== '' : slotTests.cleaned,
  p16: '',
  p17: slotTests.time,
  p18: slotTests.cleaned,
  p19: isSeek ? '' : slotTests.any,
  p20: isSeek ? '' : slotTests.any,
  p21: slotTests.rating,
  p22: '',
  p23: '0',
  p24: null,
  p25: null,
  p26: sameAs(order.id),
  p27: '1',
  p28: '0',
  p29: slotTests.user,
  p30: record.p7,
  p31: slotTests.user,
  p32: record.p7,
});

/**
 * `workOrderSlot` is known apart from the layout because building the layout already takes the
 * order.
 */
type StageForm = {
  workOrderSlot: string;
  layout(context: Context): Layout;
  /** The columns of the work order's row that a save fills, with their slots. */
  columns: Record<string, string>;
};

/** Forms 700 and 701. */
export const stageForms: Record<Stage, StageForm> = {
  analysis: {
    workOrderSlot: 'p29',
    layout: analysisLayout,
    columns: {
      Observation: 'p3',
      RootCause: 'p4',
      CorrectiveAction: 'p5',
      ServiceCarriedOut: 'p6',
      CCMEmpRemarks: 'p12',
      CCMRatings: 'p16',
      ComplainerName: 'p18',
      ContactNo: 'p19',
      Email: 'p20',
      CCMOccupantRemarks: 'p23',
      IsAnaliyseClosed: 'p24',
      CCMRootCauseIDPK: 'p31',
    },
  },
  execution: {
    workOrderSlot: 'p26',
    layout: executionLayout,
    columns: {
      BDMEmpRemarks: 'p9',
      CorrectiveAction: 'p13',
      ServiceCarriedOut: 'p14',
      BDMOccupantRemarks: 'p18',
      Email: 'p19',
      ContactNo: 'p20',
      BDMRating: 'p21',
    },
  },
};
