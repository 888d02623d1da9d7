import type { ModuleRightsRow } from '@/shell/store/records';

import { modulesOf, toolsOf } from './moduleRights';

test('tile flags are read in every format that the service sends', () => {
  const row = (IsTavroRights: unknown, IsTools: unknown) => ({ MenuID: 1, IsTavroRights, IsTools }) as unknown as ModuleRightsRow;
  const rights = [row(true, false), row(1, 0), row('1', '0'), row(true, true), row(1, '1'), row(false, false), row(0, 1), row(true, null)];
  expect(modulesOf(rights)).toEqual(rights.slice(0, 3));
  expect(toolsOf(rights)).toEqual(rights.slice(3, 5));
});
