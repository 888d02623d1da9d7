import { confirm } from '@/shell/dialogs';
import { isInconclusive } from '@/shell/service';
import { hasValue, isPositive } from '@/shell/store/compare';
import { onLogout } from '@/shell/store/logout';
import type { Id, Value } from '@/shell/store/records';
import type { AuditCheckPointRow, AuditRow, GeneratedAudit, SavedAuditConfig } from '@/shell/store/rows/auditing';
import { runSteps } from '@/steps/upload/runSteps';
import { confirmResend, warnIfUnanswered } from '@/steps/upload/unansweredSave';

import { formatAuditDate } from './auditDate';
import { without } from './checkPoints';
import { draftKey, type AuditDraft } from './draft';
import { generateAuditWorkOrder, loadUnassignedAudits, saveAuditCheckPoints, saveAuditConfig, saveAuditFacility } from './requests';

/** What the user has entered at the tap on "Create Audit". */
export type NewAudit = {
  draft: AuditDraft;
  date: string;
  checkPoints: readonly AuditCheckPointRow[];
  /** The columns by which the generated audit can be recognised in a list. */
  listColumns: Partial<Record<'CategoryName' | 'SubCategoryName' | 'BuildingName' | 'FloorName' | 'SpotName', Value>>;
};

type Progress = {
  finished: Set<string>;
  configId: Id;
  /** Undefined before the first try. */
  hasFacility?: boolean;
  savedCheckPoints: readonly AuditCheckPointRow[];
  /** Requests that got no answer, and so may have been stored. `generation` is the date that was asked for. */
  unanswered: { configuration?: boolean; generation?: string };
  generated?: GeneratedAudit;
};

/** By draft rather than by screen, so that leaving the page after a failure doesn't start a second configuration. */
const unfinished = new Map<string, Progress>();
onLogout(() => unfinished.clear());

/** How far the creation of this audit has come, if its configuration may be stored and its work order is not generated yet. */
export function unfinishedCreation(draft: AuditDraft): Progress | undefined {
  const progress = unfinished.get(draftKey(draft));
  return progress?.finished.has('configuration') || progress?.unanswered.configuration ? progress : undefined;
}

/** An audit that was generated without its place may be listed without one. */
function findGenerated(rows: readonly AuditRow[], { listColumns }: NewAudit, date: string) {
  const listedDate = date.split('-').reverse().join('-');
  return rows.findLast(
    (row) =>
      [date, listedDate].some((day) => String(row.RMComplainedDateTime).startsWith(day)) &&
      Object.entries(listColumns).every(
        ([column, name]) => !hasValue(name) || row[column] === name || (!hasValue(row[column]) && !hasValue(row.BuildingName)),
      ),
  );
}

/** Saves the configuration, its facility and its check points, then generates the work order. A retry continues at the failed step. */
export async function createAudit(audit: NewAudit, onConfigSaved: (config: SavedAuditConfig) => void) {
  const { draft, date, checkPoints } = audit;
  const progress: Progress = unfinished.get(draftKey(draft)) ?? {
    finished: new Set(),
    configId: '',
    savedCheckPoints: [],
    unanswered: {},
  };
  unfinished.set(draftKey(draft), progress);

  const saveConfig = async () => {
    const answer = await saveAuditConfig(draft);
    if (isInconclusive(answer)) progress.unanswered.configuration = true;
    if (!answer.ok) return warnIfUnanswered(answer, 'The audit details may have been saved, but the audit is not created yet.');
    const [config] = answer.rows;
    if (!config?.IDPK || !isPositive(config.IDPK))
      return { ...answer, ok: false, error: 'The audit could not be saved. Please try again !' };
    progress.configId = config.IDPK;
    onConfigSaved(config);
    return answer;
  };

  const saveFacility = async () => {
    // The duplicate check can't tell whether an unanswered save was stored: the configuration alone may count as a duplicate.
    if (progress.hasFacility === false && !(await confirmResendFacility(draft))) return undefined;
    const answer = await saveAuditFacility(progress.configId, draft);
    progress.hasFacility = answer.ok;
    return warnIfUnanswered(answer, 'The place of the audit may have been saved, but the audit is not created yet.');
  };

  const saveCheckPoints = async () => {
    const unsaved = without(checkPoints, progress.savedCheckPoints);
    if (unsaved.length === 0) return undefined;
    const answer = await saveAuditCheckPoints(progress.configId, unsaved);
    if (answer.ok) progress.savedCheckPoints = [...progress.savedCheckPoints, ...unsaved];
    return warnIfUnanswered(answer, 'The check points may have been saved. Trying again could list them twice.');
  };

  const generate = async () => {
    const earlierDate = progress.unanswered.generation;
    if (earlierDate) {
      const listed = await loadUnassignedAudits(earlierDate > formatAuditDate() ? 'upcoming' : 'current');
      if (!listed.ok) return listed;
      const found = findGenerated(listed.rows, audit, earlierDate);
      if (found && (await confirmFound(found, earlierDate))) {
        progress.generated = { CCMCompliaintIDPK: found.RMCCMComplaintIDPK };
        return listed;
      }
    }
    const answer = await generateAuditWorkOrder(progress.configId, date);
    if (isInconclusive(answer)) progress.unanswered.generation = date;
    if (answer.ok) progress.generated = answer.rows[0];
    return warnIfUnanswered(answer, 'The audit may have been created. Trying again first looks for it in the schedules.');
  };

  // More check points may have been added since the last try.
  progress.finished.delete('check points');
  const steps = [
    { name: 'configuration', run: saveConfig },
    { name: 'facility', run: saveFacility },
    { name: 'check points', run: saveCheckPoints },
    { name: 'generation', run: generate },
  ];
  const result = await runSteps(steps, progress.finished);
  // A facility that the user has skipped may be what the service misses, so the next try asks about it again.
  if (result.outcome === 'refused' && !progress.hasFacility) progress.finished.delete('facility');
  if (result.ok) unfinished.delete(draftKey(draft));
  return { result, generated: progress.generated };
}

const confirmResendFacility = ({ name }: AuditDraft) =>
  confirmResend(
    'The place may not be saved',
    `If you skip it, the audit "${name}" could have no place. Sending it again could store it twice.`,
  );

/** List rows don't carry the audit's name, so a match may also be somebody else's audit. The user may have changed the date since. */
const confirmFound = ({ RMComplaintNo }: AuditRow, date: string) =>
  confirm({
    title: 'The audit seems to exist already',
    text: `Work order ${RMComplaintNo ?? ''} for ${date} has the same category, and no other place.`,
    no: 'Create another',
    yes: 'Use this one',
  });
