/*
 * Turns one checklist row into the numbered slots p1 to p28. Slots with || replace 0, '' and false
 * by their fallback, while those with ?? replace only null and undefined: IsDraft false is sent as
 * false, IsSBMandatory false as null. A non-zero bulk is sent as the status in p20 and also
 * changes p7, p14 and p18.
 */
import type { LineContext } from '@/scheduled/ChecklistPage/checklistSpec';
import type { Slots } from '@/shell/service';
import { sameId } from '@/shell/store/compare';
import type { ChecklistRow } from '@/shell/store/rows/checklist';

/**
 * Sent in p20 for a row whose status counts as 0, such as the '0' in the test, unless bulk gives a
 * status.
 */
const notAttended = 4;

/** One checklist line of a service-based work order, for "FP495S1/". */
export const serviceBasedLineRecord = (line: ChecklistRow, { bulk, userId, time }: LineContext): Slots => ({
  p1: line.PPMSBWorkOrderDetIDPK || null,
  p2: line.PPMSBWorkOrderDetailCode || null,
  p3: line.SBValue || '',
  p4: line.SBOrderKey || null,
  p5: line.SBStartTime || '',
  p6: line.SBEndTime || '',
  p7: (bulk ? line.SBDurationTime : line.SBDuration) || '',
  p8: line.SBTechRemarks || '',
  p9: line.SBStatusKey || null,
  p10: line.SBAccessType || null,
  p11: line.SBDuration || 0,
  p12: line.SBMin || 0,
  p13: line.SBMax || 0,
  p14: line.SBTechRemarks || (bulk ? '' : null),
  p15: line.IsSBMandatory || null,
  p16: line.IsDraft ?? null,
  p17: null,
  p18: bulk ? line.PPMSBCreationWorkOrderID || null : (line.PPMSBCreationWorkOrderID ?? null),
  p19: line.PPMCheckPointID || null,
  p20: bulk || (sameId(line.PPMCheckStatusID, 0) ? notAttended : (line.PPMCheckStatusID ?? null)),
  p21: 0,
  p22: line.PPMSBFreqDisciplineDetailsID || null,
  p23: line.IsActive ?? null,
  p24: line.DeleStat ?? null,
  p25: userId,
  p26: time,
  p27: userId,
  p28: time,
});
