/*
 * Holds the meter parameters of a log sheet in one store field, InspectionLSParameterDetails,
 * whose rows combine what the service loaded with what was typed. LoadMeterParameters fills the
 * field, changeParameter edits it by position, and SaveParameterReadings posts the rows through
 * the pending saves of the work. The text of the last accepted readings is kept per work, and
 * comparing it with the store tells whether something is still unsent. Rows must be loaded before
 * anything can be typed, since changeParameter adds none.
 */
import { perWork, type EntriesCheck, type Work } from '@/capture/currentWork/work';
import { readStored } from '@/platform/storage';
import { alertFailure } from '@/shell/dialogs';
import { post, type Answer } from '@/shell/service';
import { formatDateTime } from '@/shell/service/dates';
import { cdispatch, getState } from '@/shell/store';
import { onLogout } from '@/shell/store/logout';
import { observable } from '@/shell/store/observable';
import type { InspectionWorkOrderRow } from '@/shell/store/records';
import type { MeterParameterRow } from '@/shell/store/rows/inspection';

import { selectForEmployee } from '../requests';
import { meterReadingRecord } from './records';

/**
 * The two columns that the user fills in: the reading and its remark. A loaded row comes without
 * them, so withEntries has to add both.
 */
type Entries = Pick<MeterParameterRow, 'ClusterColumnNo' | 'RptColumnNo'>;
type LoadedParameter = Omit<MeterParameterRow, keyof Entries>;

/**
 * Gives five names in level order. A missing name becomes an empty string, so null and undefined
 * don't make two identities of one parameter.
 */
export const levelNames = (row: LoadedParameter) =>
  [row.MeterLevelName, row.MeterLevelName1, row.MeterLevelName2, row.MeterLevelName3, row.MeterLevelName4].map((name) => name ?? '');

/**
 * Identifies a parameter by content, not by position. JSON keeps the parts apart and also their
 * types, so an ID of 1 and an ID of '1' don't match.
 */
const identityOf = (row: LoadedParameter) =>
  JSON.stringify([
    row.DSMMeterFormatIDPK,
    row.DSMMeasurableFactorID,
    row.DSMMeasurableFactorID1,
    row.DSMMeasurableFactorID2,
    row.DSMMeasurableFactorID3,
    row.DSMMeasurableFactorID4,
    levelNames(row),
  ]);

/** Freshly loaded parameters, each with what has been typed for it so far. */
export function withEntries(loaded: readonly LoadedParameter[], typed: readonly MeterParameterRow[]): MeterParameterRow[] {
  // Matches are removed from this copy, because the caller passes the array that is in the store.
  const unmatched = [...typed];
  return loaded.map((row) => {
    const index = unmatched.findIndex((earlier) => identityOf(earlier) === identityOf(row));
    // Each typed row is used up by its first match, so parameters with equal identities get their
    // entries back in order instead of all sharing the first one.
    const [earlier] = index < 0 ? [] : unmatched.splice(index, 1);
    return { ...row, ClusterColumnNo: earlier?.ClusterColumnNo ?? '', RptColumnNo: earlier?.RptColumnNo ?? '' };
  });
}

/** The latest load of the parameters: the arrival page starts it, the readings page shows how it went. */
const latestLoad = observable<{ running: boolean; failure?: Answer<unknown> }>({ running: false });
export const useParameterLoad = latestLoad.useValue;
onLogout(() => latestLoad.set({ running: false }));

export async function LoadMeterParameters(work: Work): Promise<Answer<unknown>> {
  // This object marks the load. A newer load or a logout puts another object in its place, and the
  // comparison after the wait then drops the outdated answer.
  const load = { running: true };
  latestLoad.set(load);
  const answer = await selectForEmployee<LoadedParameter>('TAVROLSCUSTOMDSMASSMETERREADINGID');
  if (latestLoad.get() !== load) return answer;
  if (answer.ok && work.isStill(work.key)) {
    // The typed entries are read from the store after the wait, so what was typed while the
    // request ran is kept.
    cdispatch({ type: 'InspectionLSParameterDetails', payload: withEntries(answer.rows, getState().InspectionLSParameterDetails) });
  }
  latestLoad.set({ running: false, failure: answer.ok ? undefined : answer });
  return answer;
}

export function changeParameter(position: number, entries: Partial<Entries>): void {
  // A position outside the list changes nothing, and a field left out of the entries keeps its
  // value.
  const payload = getState().InspectionLSParameterDetails.map((row, index) => (index === position ? { ...row, ...entries } : row));
  cdispatch({ type: 'InspectionLSParameterDetails', payload });
}

/**
 * Saving and discarding must use the same name, or a discarded save would stay pending.
 */
const saveName = 'readings';

/**
 * The entries are strings, so a typed '0' counts as filled in.
 */
const filledIn = (parameters: readonly MeterParameterRow[] = []) => parameters.filter((row) => row.ClusterColumnNo || row.RptColumnNo);
/**
 * The identity is part of the text, so the same value moved to another parameter counts as a
 * change.
 */
const textOf = (readings: readonly MeterParameterRow[]) =>
  JSON.stringify(readings.map((row) => [identityOf(row), row.ClusterColumnNo, row.RptColumnNo]));

/** The readings that the service has accepted last. */
const accepted = perWork(() => ({ readings: '' }));

export const hasReadings = (): boolean => filledIn(getState().InspectionLSParameterDetails).length > 0;

export const areReadingsUnsent: EntriesCheck = ({ InspectionLSParameterDetails }, work) => {
  const readings = filledIn(InspectionLSParameterDetails);
  return readings.length > 0 && textOf(readings) !== accepted(work).readings;
};

/**
 * Forgets the pending save as well as the rows, since its send function holds its own reference to
 * the readings.
 */
export function discardReadings(work: Work): void {
  work.pending.forget(saveName);
  cdispatch({ type: 'InspectionLSParameterDetails', payload: [] });
}

/** Saves all readings in the background. A save that is not accepted is repeated before the upload. */
export async function SaveParameterReadings(work: Work, inspection: InspectionWorkOrderRow): Promise<void> {
  // Rows and time are fixed here, outside send, so a repeated save posts the same readings with
  // the same time. What is typed meanwhile differs from the accepted text and stays unsent.
  const parameters = getState().InspectionLSParameterDetails;
  const time = formatDateTime();
  const send = async () => {
    const user = await readStored('UserID');
    const answer = await post('FP1021S1/', {
      data: parameters.map((parameter) => meterReadingRecord(parameter, inspection, { user, time })),
    });
    if (answer.ok) accepted(work).readings = textOf(filledIn(parameters));
    return answer;
  };
  // Without parameters there is nothing to lose, so a failure must not block the upload.
  if (parameters.length === 0) return void send();
  const answer = await work.pending.save(saveName, send);
  if (!answer.ok && answer.outcome !== 'none') alertFailure(answer);
}
