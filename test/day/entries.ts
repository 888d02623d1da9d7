/** Everything that is entered for a job starts with the job's own word, so that it can be traced in the tenant. */
export const jobs = ['Ticket', 'Analysis', 'Repair', 'Preventive', 'Lobby', 'Corridor', 'Meter', 'Audit', 'Customer', 'Evening'] as const;
export type Job = (typeof jobs)[number];

export const entry = (job: Job, what: string): string => `${job}Job ${what}`;

/** The jobs whose entries appear anywhere in a value, also inside its pictures. */
export function jobsIn(value: unknown): Job[] {
  const text = JSON.stringify(value).replace(/base64,([\w+/]+=*)/g, (_, content: string) => atob(content));
  return jobs.filter((job) => text.includes(`${job}Job`));
}

export const occupantOf = (job: Job) => ({
  name: entry(job, 'occupant'),
  email: `${job}Job@example.com`,
  mobile: `050111220${jobs.indexOf(job)}`,
  remarks: entry(job, 'feedback'),
});
