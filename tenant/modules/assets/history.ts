import { rows } from '../../answers';
import { BadRequest, type Module } from '../../module';
import type { Organisation } from '../../organisation';
import { rowOf, workOrders } from '../breakdown/data';
import { assetById } from './state';

/** The year's work orders of an asset, the newest first: its breakdowns, and a visit on each first day of a month. */
function workOrdersOf(organisation: Organisation, year: string, assetId: unknown) {
  const asset = assetById(organisation, assetId);
  // Scrapped assets have no history.
  if (!asset || asset.StatusName === 'Scrapped') return [];
  const breakdowns = workOrders(organisation)
    .filter(({ columns }) => String(columns.AssetID) === String(assetId) && String(columns.ComplainedDateTime).includes(`-${year} `))
    .map((order) => {
      const { ComplaintNo, ComplainedDateTime, ContractName, WOStatus, RequestDetailsDesc } = rowOf(order, 'analysis');
      return {
        WorkOrderNo: ComplaintNo,
        WorkOrderDateTime: ComplainedDateTime,
        ContractName,
        WoType: 'Breakdown',
        StageName: WOStatus,
        TechRemarks: RequestDetailsDesc,
      };
    });
  const now = new Date();
  const months = year === String(now.getFullYear()) ? now.getMonth() + 1 : 12;
  const visits = Array.from({ length: months }, (_, index) => {
    const month = String(months - index).padStart(2, '0');
    return {
      WorkOrderNo: `PPM/${year.slice(2)}/${month}${asset.AssetIDPK}`,
      WorkOrderDateTime: `01-${month}-${year} 08:00:00`,
      ContractName: asset.ContractName,
      WoType: 'Preventive',
      StageName: index === 0 ? null : 'Closed',
      TechRemarks: index % 3 === 1 ? 'Bearings greased, vibration within limits' : null,
    };
  });
  return [...breakdowns.reverse(), ...visits];
}

/** The history lists of an asset. */
const lists: Record<string, (organisation: Organisation, year: string, assetId: unknown) => unknown[]> = {
  AssetListOfWorkOrder: workOrdersOf,
};

/** Asset history and condition reports. */
export const assetHistory: Module = {
  paths: {
    'FPC1S3/': {
      headers: 'token',
      slots: 8,
      answer: ({ organisation, slots: { p1, p2, p4, p5, p6 } }) => {
        const list = lists[String(p6)];
        if (!list || !/^\d{4}$/.test(String(p1))) throw new BadRequest(`No list ${String(p6)} of the year ${String(p1)}`);
        const [page, size] = [Number(p4), Number(p5)];
        return rows(list(organisation, String(p1), p2).slice((page - 1) * size, page * size));
      },
    },
  },
};
