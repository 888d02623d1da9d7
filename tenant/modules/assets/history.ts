/*
 * Answers with lists about one asset: its work orders of a year, the sections of its history card,
 * or the visits to come. Breakdowns are taken from the stored work orders, while preventive visits
 * are computed from the calendar on each request. Both are joined into one list of entries, from
 * which the list named in p6 is made.
 */
import { rows } from '../../answers';
import { formatDateTime } from '../../dates';
import { checkLayout, slotTests } from '../../layout';
import { BadRequest, type Module } from '../../module';
import type { Organisation } from '../../organisation';
import { rowOf, workOrders } from '../breakdown/data';
import { cardSections, type HistoryEntry } from './historyCard';
import { assetById } from './state';

/**
 * Visits in months that are absent here count as MONTHLY.
 */
const largerVisits: Record<string, string> = { '01': 'ANNUAL', '04': 'QUARTERLY', '07': 'HALFYEARLY', '10': 'QUARTERLY' };

/** The year's work orders of an asset, the newest first: its breakdowns, and a visit on each first day of a month. */
function workOrdersOf(organisation: Organisation, year: string, assetId: unknown): HistoryEntry[] {
  const asset = assetById(organisation, assetId);
  // New and scrapped assets have no history.
  if (!asset || asset.isNew || asset.StatusName === 'Scrapped') return [];
  // The search for the year relies on times such as 14-02-2019 08:00:00, where the year stands
  // between a hyphen and a space.
  const breakdowns = workOrders(organisation)
    .filter(({ columns }) => String(columns.AssetID) === String(assetId) && String(columns.ComplainedDateTime).includes(`-${year} `))
    .map((order): HistoryEntry => {
      const { ComplaintNo, ComplainedDateTime, ContractName, WOStatus, RequestDetailsDesc, PriorityName } = rowOf(order, 'analysis');
      return {
        WorkOrderNo: ComplaintNo,
        WorkOrderDateTime: ComplainedDateTime,
        ContractName,
        WoType: 'Breakdown',
        StageName: WOStatus,
        TechRemarks: RequestDetailsDesc,
        category: PriorityName === 'Medium' || PriorityName === 'Low' ? PriorityName.toUpperCase() : 'HIGH',
      };
    });
  const now = new Date();
  // The current year runs up to this month, so in March it has three visits; another year has all
  // twelve.
  const months = year === String(now.getFullYear()) ? now.getMonth() + 1 : 12;
  const visits = Array.from({ length: months }, (_, index): HistoryEntry => {
    const month = String(months - index).padStart(2, '0');
    // Index 0 is the newest visit, which has no stage and so counts as pending on the card. The
    // visit of March 2019 to asset 501 is numbered PPM/19/03501.
    return {
      WorkOrderNo: `PPM/${year.slice(2)}/${month}${asset.AssetIDPK}`,
      WorkOrderDateTime: `01-${month}-${year} 08:00:00`,
      ContractName: asset.ContractName,
      WoType: 'Preventive',
      StageName: index === 0 ? null : 'Closed',
      TechRemarks: index % 3 === 1 ? 'Bearings greased, vibration within limits' : null,
      category: largerVisits[month] ?? 'MONTHLY',
    };
  });
  // reverse works on the new array made by filter and map, not on the stored orders. Breakdowns
  // stand ahead of the visits, whatever their dates.
  return [...breakdowns.reverse(), ...visits];
}

/** The visits of the next three months, for an asset that has any. */
function upcoming(entries: readonly HistoryEntry[], assetId: unknown) {
  const now = new Date();
  return (entries.length === 0 ? [] : [1, 2, 3]).map((months) => {
    // A month past December rolls over into the next year: November plus three gives 1 February.
    const WorkOrderDateTime = formatDateTime(new Date(now.getFullYear(), now.getMonth() + months, 1, 8));
    // The slices expect dd-MM-yyyy: from 01-02-2020 they take 20 and 02.
    const WorkOrderNo = `PPM/${WorkOrderDateTime.slice(8, 10)}/${WorkOrderDateTime.slice(3, 5)}${String(assetId)}`;
    return { WorkOrderNo, WorkOrderDateTime, WoType: 'Preventive', StageName: 'Scheduled' };
  });
}

const lists: Record<string, (entries: readonly HistoryEntry[], assetId: unknown) => unknown[]> = {
  ...cardSections,
  AssetListOfWorkOrder: (entries) => entries.map(({ category: _category, ...row }) => row),
  AssetPPMUpComming: upcoming,
};

/** What has been done to an asset, and what is planned. */
export const assetHistory: Module = {
  paths: {
    'FPC1S3/': {
      headers: 'token',
      slots: 8,
      answer: (call) => {
        const { p1, p2, p6 } = call.slots;
        const list = lists[String(p6)];
        if (!list || !/^\d{4}$/.test(String(p1))) throw new BadRequest(`No list ${String(p6)} of the year ${String(p1)}`);
        checkLayout(call, call.slots, { p2: slotTests.id, p3: null, p4: 1, p5: 10, p7: String(call.person?.groupId), p8: slotTests.user });
        // Cut only after the list is made, so the counts and costs cover the whole year.
        return rows(list(workOrdersOf(call.organisation, String(p1), p2), p2).slice(0, 10));
      },
    },
  },
};
