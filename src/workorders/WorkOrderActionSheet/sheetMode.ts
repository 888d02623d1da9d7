/** The five kinds of work order that the sheet serves. */
export type Mode = 'breakdown' | 'preventive' | 'audit' | 'houseKeeping' | 'serviceBased';

/** The list's kind decides, and without one (the audit schedules pass none) what the dashboard chose. */
export function modeOf(title: string | undefined, ExecuText: string): Mode {
  if (title === 'Bdmlist') return 'breakdown';
  if (title === 'HouseKeepingworkorder') return 'houseKeeping';
  if (title === 'ServiceBasedworkorder') return 'serviceBased';
  return ExecuText === 'FAlist' ? 'audit' : 'preventive';
}
