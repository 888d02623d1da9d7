/*
 * Checks that the numbers on the home page and the dashboards agree with the lists that the tenant
 * returns. The expected values come from paging through those lists with commonSelect, the shown
 * ones from the accessibility labels of the rendered cells. The checks read the page on view, so
 * that page must be open first; expectAllCounts starts on home and opens both dashboards in turn.
 */
import { screen } from '@testing-library/react-native';

import { commonSelect, type Slots } from '@/shell/service';

import { untilIdle } from '../badConnection';
import { pressHeaderBack } from '../controls';
import { press } from '../phone';

type Row = { ComplaintIDPK?: number; TotalCount: number };

/** Every row of one of the tenant's lists, asked for as the signed-in user. */
async function listed(kind: string, slots: Slots, size = 10): Promise<Row[]> {
  const all: Row[] = [];
  // Asks for pages until the rows reach the TotalCount in the first row of the latest page: 23
  // rows at size 10 take three pages. An empty page counts as a total of 0 and ends the loop.
  for (let page = 1; ; page += 1) {
    const { ok, rows } = await commonSelect<Row>(kind, slots, { page, size });
    if (!ok) throw new Error(`${kind} failed`);
    all.push(...rows);
    if (all.length >= (rows[0]?.TotalCount ?? 0)) return all;
  }
}

async function breakdownLists(employee: string) {
  const [analysis, execution] = [
    { p2: employee, p3: '1' },
    { p2: employee, p3: '2' },
  ];
  const toAnalyse = await listed('ANALYSISDETAILS', analysis, 1000);
  const toRepair = await listed('EXECUDETAILS', execution, 1000);
  const standby = [...(await listed('ANALYSISSTANDBYDETAILS', analysis)), ...(await listed('EXECUDETAILSSTANDBY', execution))];
  const all = [...(await listed('ANALYSISDETAILSALL', analysis)), ...(await listed('EXECUDETAILSALL', execution))];
  // A breakdown that stands in both the analysis and the execution list counts once, by its
  // ComplaintIDPK.
  return { toAnalyse, toRepair, standby, total: new Set(all.map((row) => row.ComplaintIDPK)).size };
}

/**
 * Reads the number after the colon, so a cell labelled "Open: 3" gives 3.
 */
const countOf = (label: string) => Number(String(screen.getByLabelText(new RegExp(`^${label}: `)).props.accessibilityLabel).split(': ')[1]);

/** Home counts each breakdown once, in the stage that it has reached. Work in progress is part of the total only. */
export async function expectHomeCounts(employee: string): Promise<void> {
  await untilIdle();
  const { toAnalyse, toRepair, standby, total } = await breakdownLists(employee);
  const open = [...toAnalyse, ...toRepair] as (Row & { WOStatus: string })[];
  // Closed work is what remains: a total of 9 with 3 rows in open and 2 on standby gives 4. A row
  // in open whose WOStatus isn't Open is in neither the Open nor the Close count.
  const closed = total - open.length - standby.length;
  expect(['Open', 'Close', 'StandBy'].map(countOf)).toEqual([open.filter((row) => row.WOStatus === 'Open').length, closed, standby.length]);
  expect(screen.getByText(`${closed}/${total}`)).toBeVisible();
}

const dashboards = {
  'Work Orders': { label: 'Preventive Maintanence', prefix: 'PPM' },
  'House Keeping Maintenance': { label: 'House Keeping Maintance', prefix: 'PPMSS' },
};

/** On the dashboard of this home tile: each count is the length of the list that it opens. */
export async function expectDashboardCounts(tile: keyof typeof dashboards, employee: string): Promise<void> {
  await untilIdle();
  const { label, prefix } = dashboards[tile];
  const lengths: Record<string, number> = {};
  // For the cell "Preventive Maintanence, Current" the kind becomes PPMCREATIONTECHTODAYDETAILS.
  for (const [column, list] of Object.entries({ Current: 'TECHTODAY', Pending: 'PENDING', Upcoming: 'UP' }))
    lengths[`${label}, ${column}`] = (await listed(`${prefix}CREATION${list}DETAILS`, { p1: employee })).length;
  if (tile === 'Work Orders') {
    const { toAnalyse, toRepair } = await breakdownLists(employee);
    lengths['Breakdown Maintanence, Analyse'] = toAnalyse.length;
    lengths['Breakdown Maintanence, Execution'] = toRepair.length;
  }
  expect(Object.fromEntries(Object.keys(lengths).map((cell) => [cell, countOf(cell)]))).toEqual(lengths);
}

/** From home and back. */
export async function expectAllCounts(employee: string): Promise<void> {
  await expectHomeCounts(employee);
  for (const tile of ['Work Orders', 'House Keeping Maintenance'] as const) {
    await press(tile);
    await expectDashboardCounts(tile, employee);
    await pressHeaderBack();
  }
}
