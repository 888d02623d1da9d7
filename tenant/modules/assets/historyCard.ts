/*
 * Computes the sections of an asset's history card from the year's entries: counts of preventive
 * visits and breakdowns, people and hours, and costs. Nothing is stored, as the figures follow
 * from the type, stage and category of the entries. Labour and costs multiply the number of closed
 * work orders by fixed amounts.
 */
import type { Slots } from '../../module';

/** A work order of an asset's year, with what the history card counts it under. */
export type HistoryEntry = Slots & { WoType: 'Breakdown' | 'Preventive'; category: string };

/**
 * Each name becomes a column, with 0 where no visit falls under it.
 */
const frequencies = ['ANNUAL', 'HALFYEARLY', 'QUARTERLY', 'MONTHLY', 'BIMONTHLY', 'WEEKLY', 'DAILY', 'TRIMESTER', 'BIDAILY', 'BIWEEKLY'];

/**
 * A null stage is not closed, so such an entry counts as pending.
 */
const isClosed = ({ StageName }: HistoryEntry) => /^closed$/i.test(String(StageName));
const ofType = (entries: readonly HistoryEntry[], type: HistoryEntry['WoType']) => entries.filter(({ WoType }) => WoType === type);

/** Three rows: generated, carried out, pending. */
const counts = (entries: readonly HistoryEntry[], categories: readonly string[]) =>
  [entries, entries.filter(isClosed), entries.filter((entry) => !isClosed(entry))].map((group) =>
    Object.fromEntries(categories.map((name) => [name, group.filter(({ category }) => category === name).length])),
  );

/**
 * Takes the first remark it meets, which is the latest one only because the entries arrive newest
 * first.
 */
const lastRemarks = (entries: readonly HistoryEntry[]) => entries.find(({ TechRemarks }) => TechRemarks)?.TechRemarks ?? null;

/** What one closed work order takes. */
const effort = {
  Preventive: { people: 2, hours: 3.5, general: 12, material: 46.5, vendor: 0 },
  Breakdown: { people: 2, hours: 5, general: 25, material: 184.25, vendor: 90 },
};
const hourlyRate = 38;

function totals(entries: readonly HistoryEntry[], type: HistoryEntry['WoType']) {
  // Three closed preventive visits give 6 people, 10.5 hours and 10.5 * 38 = 399.00 for labour;
  // open orders add nothing.
  const done = ofType(entries, type).filter(isClosed).length;
  const { people, hours, general, material, vendor } = effort[type];
  const amounts = { GeneralAmount: general, MaterialAmount: material, ManPowerAmount: hours * hourlyRate, VendorAmount: vendor };
  const costs = Object.fromEntries(Object.entries(amounts).map(([name, amount]) => [name, (done * amount).toFixed(2)]));
  return { people: done * people, hours: done * hours, costs };
}

/** The sections of the history card, computed from the year's work orders. */
export const cardSections: Record<string, (entries: readonly HistoryEntry[]) => unknown[]> = {
  ASSETPPM: (entries) =>
    counts(ofType(entries, 'Preventive'), frequencies).map((row) => ({
      ...row,
      LastPPMTechRemarks: lastRemarks(ofType(entries, 'Preventive')),
      LastBDMTechRemarks: lastRemarks(ofType(entries, 'Breakdown')),
    })),
  ASSETBDM: (entries) => counts(ofType(entries, 'Breakdown'), ['HIGH', 'MEDIUM', 'LOW']),
  ASSETMANPOWER: (entries) => {
    const [ppm, bdm] = [totals(entries, 'Preventive'), totals(entries, 'Breakdown')];
    const total = { TotMP: ppm.people + bdm.people, TotMH: ppm.hours + bdm.hours };
    return [{ PPMMP: ppm.people, PPMMH: ppm.hours, BDMMP: bdm.people, BDMMH: bdm.hours, DSMMP: 0, DSMMH: 0, ...total }];
  },
  // Breakdowns come first, then preventive work; the rows carry no type, so only their order tells
  // them apart.
  ASSETCOST: (entries) => [totals(entries, 'Breakdown').costs, totals(entries, 'Preventive').costs],
};
