import assert from 'node:assert/strict';
import type { TestContext } from 'node:test';

/** What most of the better half did: the other runs say more of what else the machine was doing. */
export const undisturbed = (figures: readonly number[]): number =>
  figures.toSorted((one, other) => one - other)[figures.length >> 2] ?? NaN;

type Figure = {
  what: string;
  app: number;
  /** The same thing done in the plain way, in the same run: what the machine is worth right now. */
  plain: number;
  most: number;
};

const text = (time: number) => `${time.toFixed(time < 10 ? 1 : 0)} ms`;

/** Prints a figure beside its plain counterpart and its bound. A missed bound fails the bench. */
export function judge(bench: TestContext, { what, app, plain, most }: Figure): void {
  const holds = app <= most;
  bench.diagnostic(`${holds ? 'holds ' : 'MISSED'}  ${what}: ${text(app)}, plain ${text(plain)}, at most ${text(most)}`);
  assert.ok(holds, `${what} takes ${text(app)}, more than ${text(most)}`);
}
