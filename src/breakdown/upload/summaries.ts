/*
 * Builds the text groups that a technician sees before uploading an analysis or an execution. Each
 * summary takes just the store fields named in its list, puts the shared ticket, photo and media
 * lines around its own, and reads state without changing it. The line numbers are part of the
 * texts, so the shared helpers fix which numbers a caller has to fill in between.
 */
import { hasValue, isPositive } from '@/shell/store/compare';
import type { State } from '@/shell/store/initialState';
import { summaryLine, type SummaryGroup } from '@/steps/upload/UploadSummary';

import { executionLists } from '../pickLists/lists';
import { pickListValue } from '../pickLists/rules';

const commonFields = ['SelectedCCmComplaint', 'WOStartTimeshow', 'CCMEmpFeedBack', 'SecondaryEmpList'] as const;

/**
 * The parameter type of analysisSummary is derived from this list, so the summary can't read a
 * further field until it is added here.
 */
export const analysisFields = [
  ...commonFields,
  'cardnumvalue',
  'cardnumvalueAfter',
  'AddingMaterial',
  'GetAudio',
  'GetAnaVideo',
  'IntimatetoClose',
  'BDMTechSign',
  'ScannedAssetData',
  'WOStatusType',
] as const;

/**
 * Plays the same part for executionSummary. The pick lists are not among these fields; they come
 * in through its second argument.
 */
export const executionFields = [
  ...commonFields,
  'execucardnumvalue',
  'execucardnumvalueAfter',
  'CCMCorrectiveAction',
  'CCMServiceCarriedOut',
  'GetEXecuAudio',
  'GetEXecuVideo',
] as const;

type Common = Pick<State, (typeof commonFields)[number]>;

/**
 * Takes the first selected row. With no row selected, the number and date stay blank instead of
 * failing.
 */
const ticketDetails = ({ SelectedCCmComplaint: [row], WOStartTimeshow }: Common): SummaryGroup => ({
  title: 'Ticket Details :',
  lines: [
    summaryLine(true, `1. Ticket No. : ${row?.ComplaintNo ?? ''}`),
    summaryLine(true, `2. Ticket Date : ${row?.ComplainedDateTime ?? ''}`),
    summaryLine(true, `3. Start Date : ${WOStartTimeshow}`),
  ],
});

/**
 * Counts decide the wording: with 2 before photos and none after, the lines are "1. 2 Before
 * Picture(s) Added" and "2. No Attend After Picture".
 */
const photoLines = (before: number, after: number) => [
  summaryLine(before > 0, `1. ${before} Before Picture(s) Added`, '1. No Attend Before Picture'),
  summaryLine(after > 0, `2. ${after} After Picture(s) Added`, '2. No Attend After Picture'),
];

const helperAndMediaLines = (employees: number, hasAudio: boolean, hasVideo: boolean) => [
  summaryLine(employees > 0, `6. (${employees}) Assisted Employee Added`, '6. No Assisted Employee Added'),
  summaryLine(hasAudio, '7. Audio attached', '7. Audio not attached'),
  summaryLine(hasVideo, '8. Video attached', '8.  Video not attached'),
];

/**
 * A scanned asset wins over the one in the selected row. With status type '1' neither is used, so
 * tag and barcode are blank even if something was scanned.
 */
export function analysisSummary(state: Pick<State, (typeof analysisFields)[number]>): SummaryGroup[] {
  // The row still has the asset that the technician has replaced, or dropped for a general complaint.
  const asset = state.WOStatusType === '1' ? undefined : (state.ScannedAssetData[0] ?? state.SelectedCCmComplaint[0]);
  const materials = state.AddingMaterial.length;
  return [
    ticketDetails(state),
    {
      title: 'Asset Details :',
      lines: [
        summaryLine(Boolean(asset?.AssetTagNo), `1. Tag No. : ${asset?.AssetTagNo ?? ''}`),
        summaryLine(isPositive(asset?.AssetBarcode), `2. Barcode : ${asset?.AssetBarcode ?? ''}`),
      ],
    },
    {
      title: 'Analysis Details :',
      lines: [
        ...photoLines(state.cardnumvalue.length, state.cardnumvalueAfter.length),
        summaryLine(true, '3. Observation Added'),
        summaryLine(true, '4. Rootcause Selected'),
        summaryLine(materials > 0, `5. (${materials}) Material Requested `, '5. Material Not Requested'),
        ...helperAndMediaLines(state.SecondaryEmpList.length, state.GetAudio.length > 0, state.GetAnaVideo),
      ],
    },
    {
      title: 'Intimate to Close :',
      lines: [
        summaryLine(true, state.IntimatetoClose === 'Yes' ? '1. Intimate To Close YES ' : '1. Intimate To Close NO '),
        summaryLine(state.CCMEmpFeedBack !== '', '2. Technician Remarks Added', '2. Technician Remarks not Added'),
        summaryLine(state.BDMTechSign.length > 0, '3. Technician Signature Added', '3. Technician Signature not Added'),
      ],
    },
  ];
}

/** `picks` holds the pick-list entries, which can't change while the summary is shown. */
export function executionSummary(state: Pick<State, (typeof executionFields)[number]>, picks: State): SummaryGroup[] {
  // Only the selected row is asked for the asset here; a scanned asset plays no part in an
  // execution.
  const [row] = state.SelectedCCmComplaint;
  // Typed text or a picked entry is enough. With an empty CCMCorrectiveAction but a chosen action
  // code, the line reads "Corrective action Added"; the same holds for the work carried out below.
  const hasAction = hasValue(state.CCMCorrectiveAction) || pickListValue(executionLists.actionCode, picks) !== null;
  const hasService = hasValue(state.CCMServiceCarriedOut) || pickListValue(executionLists.carriedOut, picks) !== null;
  return [
    ticketDetails(state),
    { title: 'Asset Details :', lines: [summaryLine(isPositive(row?.AssetTagNo), `1. Tag No. : ${row?.AssetTagNo ?? ''}`)] },
    {
      title: 'Execution Details :',
      lines: [
        ...photoLines(state.execucardnumvalue.length, state.execucardnumvalueAfter.length),
        summaryLine(hasAction, '3. Corrective action Added', '3. Corrective action not Added'),
        summaryLine(hasService, '4. Work carried out Added', '4. Work carried out not Added'),
        summaryLine(state.CCMEmpFeedBack !== '', '5. Technician remarks Added', '5. Technician remarks not Added'),
        ...helperAndMediaLines(state.SecondaryEmpList.length, state.GetEXecuAudio.length > 0, state.GetEXecuVideo),
      ],
    },
  ];
}
