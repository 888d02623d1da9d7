/*
 * Builds the requests to the incident registry: one general select, used for the list and the
 * pickers, and the seek and save of a new incident. User ids are read from storage for each
 * request, and callers get the service's answer with its outcome. findIncidentIds serves the
 * registration, which uses it to recognise an incident whose save got no answer.
 */
import { readStored } from '@/platform/storage';
import { likePattern, post, type Answer, type Slots } from '@/shell/service';
import { cleanText } from '@/shell/service/cleanText';
import { isPositive } from '@/shell/store/compare';
import type { Id } from '@/shell/store/records';
import type { IncidentRecord, IncidentRow } from '@/shell/store/rows/incidents';

import { IncidentRegistryRecord } from './registryRecord';
import { filterColumns, searchColumns } from './selectColumns';

type Select = { size: number; search?: string; /** By column name, without its suffix. */ filters?: Slots };

export async function selectFromRegistry<Row>(kind: string, { size, search = '', filters = {} }: Select): Promise<Answer<Row>> {
  const [group, user] = await Promise.all([readStored('UserGroupID'), readStored('UserID')]);
  // A search column takes its value from the search text, even if a filter with its name is
  // passed. Any other column without a filter, or with '' as for an empty picker, is sent as null.
  const valueOf = (column: string) => (searchColumns.has(column) ? likePattern(search) : filters[column] || null);
  // Every filter column is sent, used or not. The page index is fixed, so `size` is the most a
  // caller can ask for.
  const data = {
    ...Object.fromEntries(filterColumns.map((column) => [`${column}_varchar`, valueOf(column)])),
    PageIndex_int: 1,
    PageSize_int: size,
    Type_varchar: kind,
    OrderByType_varchar: null,
    SortOrder_varchar: null,
    UserGroupKey_int: group,
    UserAccessKey_int: user,
  };
  return post('IncidentRegistry_Select/', { data });
}

export const LoadIncidents = (search?: string) => selectFromRegistry<IncidentRow>('IncidentID', { size: 20, search });

/**
 * The record travels in a list of one. Seek and save must get the same incident and time, so that
 * the check is about exactly what is saved.
 */
const sendIncident = async (path: string, incident: IncidentRecord, time: string) =>
  post<{ IDPK: Id }>(path, { data: [IncidentRegistryRecord(incident, await readStored('UserID'), time)] });

/** Accepted means that the registry has no such incident yet. */
export const SeekIncident = (incident: IncidentRecord, time: string) => sendIncident('IncidentRegistry_Seek/', incident, time);
/**
 * An accepted answer is not enough for the caller: without a positive IDPK the registration stays
 * unconfirmed, since the pictures need that id.
 */
export const SaveIncident = (incident: IncidentRecord, time: string) => sendIncident('IncidentRegistry_Save/', incident, time);

/** The ids of the stored incidents with this description, type and spot, newest first. */
export async function findIncidentIds(incident: IncidentRecord): Promise<Answer<number>> {
  // Type and spot narrow the rows in the service, while the description is compared here.
  const filters = { IncidentTypeID: incident.IncidentTypeIDPK, SpotID: incident.SpotIDPK };
  const answer = await selectFromRegistry<IncidentRow>('IncidentID', { size: 20, filters });
  // The registry holds the cleaned text, so the entry must be cleaned before the two are compared:
  // 'Leak, level 2!' is stored as 'Leak level 2' and would not match as typed.
  const name = cleanText(incident.Incidents).trim();
  const ids = answer.rows
    .filter((row) => row.IncidentName?.trim() === name && isPositive(row.IncidentIDPK))
    .map((row) => Number(row.IncidentIDPK));
  // The highest id comes first, and the registration takes that one. The rest of the answer is
  // kept, so the caller can tell a lookup that failed from one that found nothing.
  return { ...answer, rows: ids.sort((one, other) => other - one) };
}
