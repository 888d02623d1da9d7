/**
 * How a request misbehaves: it is refused with a message (and a code other than 400), answered late (after milliseconds or a promise),
 * dropped before it is stored ('silent'), stored with its answer dropped ('answerDropped'), or answered by a gateway with an HTTP
 * error page, stored or not.
 */
export type Fault =
  | { refuse: string; code?: number }
  | { errorPage: number; stored?: boolean }
  | { late: number | Promise<void> }
  | 'silent'
  | 'answerDropped';

/** Timestamps and generated file names may change between two tries of the same request. */
const fingerprint = (name: string, body: unknown) => `${name} ${JSON.stringify(body).replace(/[\d :_-]{8,}/g, '#')}`;

/** The faults that tests inject. */
export function createFaults() {
  /** By query kind or path; "*" stands for every request. */
  const faults = new Map<string, Fault>();
  const sent = new Set<string>();
  let firstWrites: { fault: Fault; except: readonly string[] } | undefined;

  /** From now on each writing request and each seek fails the first time it is sent. */
  const failFirstWrites = (fault: Fault | undefined, except: readonly string[] = []) => {
    firstWrites = fault && { fault, except };
  };

  const faultFor = (name: string, body: unknown, role: 'read' | 'write' | 'seek'): Fault | undefined => {
    const fixed = faults.get(name) ?? faults.get('*');
    if (fixed || role === 'read' || !firstWrites || firstWrites.except.includes(name)) return fixed;
    const key = fingerprint(name, body);
    if (sent.has(key)) return undefined;
    sent.add(key);
    const { fault } = firstWrites;
    // Any other refusal of a seek would say that the record exists.
    return role === 'seek' && typeof fault === 'object' && 'refuse' in fault ? { ...fault, code: 500 } : fault;
  };

  /** Holds back the answers of a kind or path until the returned function is called. */
  const hold = (name: string) => {
    let release = () => {};
    faults.set(name, { late: new Promise<void>((resolve) => (release = resolve)) });
    return () => {
      faults.delete(name);
      release();
    };
  };

  return { faults, hold, failFirstWrites, faultFor };
}
