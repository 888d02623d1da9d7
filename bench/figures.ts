import assert from 'node:assert/strict';
import type { TestContext } from 'node:test';

import type { CDPSession } from 'playwright-core';

/** A typical value of the faster runs; the slower ones mostly measure other load on the machine. */
export const undisturbed = (figures: readonly number[]): number =>
  figures.toSorted((one, other) => one - other)[figures.length >> 2] ?? NaN;

type Figure = {
  what: string;
  app: number;
  /** The baseline: a naive implementation measured in the same run. */
  plain: number;
  most: number;
};

const text = (time: number) => `${time.toFixed(time < 10 ? 1 : 0)} ms`;

/** Prints a measurement with its baseline and limit. Exceeding the limit fails the benchmark. */
export function judge(bench: TestContext, { what, app, plain, most }: Figure): void {
  const holds = app <= most;
  bench.diagnostic(`${holds ? 'holds ' : 'MISSED'}  ${what}: ${text(app)}, plain ${text(plain)}, at most ${text(most)}`);
  assert.ok(holds, `${what} takes ${text(app)}, more than ${text(most)}`);
}

/** The page's JavaScript heap in megabytes, after a garbage collection. */
export async function heapSize(devtools: CDPSession): Promise<number> {
  await devtools.send('HeapProfiler.collectGarbage');
  return (await devtools.send('Runtime.getHeapUsage')).usedSize / 1e6;
}
