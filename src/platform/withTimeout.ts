/** Does something that listens to a signal, and ends it by that signal when it takes longer than `limit` milliseconds. */
export async function withTimeout<Result>(limit: number, work: (signal: AbortSignal) => Promise<Result>): Promise<Result> {
  const ending = new AbortController();
  const timer = setTimeout(() => ending.abort(), limit);
  try {
    return await work(ending.signal);
  } finally {
    clearTimeout(timer);
  }
}
