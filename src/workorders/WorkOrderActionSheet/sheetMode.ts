/** The five kinds of work order that the sheet serves. */
export type Mode = 'breakdown' | 'preventive' | 'audit' | 'houseKeeping' | 'serviceBased';

/** Derived from the list's kind, or from the dashboard's choice when there is none (audit schedules). */
export function modeOf(title: string | undefined, ExecuText: string): Mode {
  if (title === 'Bdmlist') return 'breakdown';
  if (title === 'HouseKeepingworkorder') return 'houseKeeping';
  if (title === 'ServiceBasedworkorder') return 'serviceBased';
  return ExecuText === 'FAlist' ? 'audit' : 'preventive';
}
