import type { ModuleRightsRow } from '../../shell/store/records';
import { modulesOf, toolsOf } from './moduleRights';
import { elapsedSince } from './runningBreak';

test('a tile is offered by its flags, however the service writes them', () => {
  const row = (IsTavroRights: unknown, IsTools: unknown) => ({ MenuID: 1, IsTavroRights, IsTools }) as unknown as ModuleRightsRow;
  const rights = [row(true, false), row(1, 0), row('1', '0'), row(true, true), row(1, '1'), row(false, false), row(0, 1), row(true, null)];
  expect(modulesOf(rights)).toEqual(rights.slice(0, 3));
  expect(toolsOf(rights)).toEqual(rights.slice(3, 5));
});

test.each([
  ['2026-12-26 13:02:11', '00:24:37'],
  ['2026-12-22 13:26:48', '96:00:00'],
  ['2026-12-26 13:30:00', '00:00:00'],
  ['yesterday', '00:00:00'],
])('a break from %s has run for %s', (start, elapsed) => {
  expect(elapsedSince(start, new Date(2026, 11, 26, 13, 26, 48))).toBe(elapsed);
});
