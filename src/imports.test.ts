import { readdirSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';

/** Each of these layers may import those before it. All other folders are modules: they may import every layer, but not each other. */
const layers = ['images', 'platform', 'shell', 'capture', 'steps', 'workorders', 'scheduled'];
const rankOf = (folder: string) => (layers.includes(folder) ? layers.indexOf(folder) : layers.length);
const folderOf = (path: string) => path.split('/')[0] ?? '';

/** Only the route tables may name modules. */
const routeTables = ['shell/navigation/firstRoutes.ts', 'shell/navigation/routeTable.ts'];

const imports = readdirSync(__dirname, { recursive: true, encoding: 'utf8' })
  .filter((file) => /\/.*\.tsx?$/.test(file) && !file.includes('.test.') && !routeTables.includes(file))
  .flatMap((file) =>
    Array.from(readFileSync(join(__dirname, file), 'utf8').matchAll(/'((?:@|\.\.?)\/[^'\s]*)'/g), ([, path = '']) => ({
      file,
      path,
      target: folderOf(path.startsWith('@/') ? path.slice(2) : join(dirname(file), path)),
    })),
  )
  .filter(({ file, target }) => folderOf(file) !== target);

test('imports follow the layer order', () => {
  expect(imports).toContainEqual(expect.objectContaining({ file: 'shell/App.tsx', target: 'platform' }));
  expect(imports.filter(({ file, target }) => rankOf(target) >= rankOf(folderOf(file)))).toEqual([]);
});

test('imports from another top-level folder use the alias', () => {
  expect(imports.filter(({ path }) => !path.startsWith('@/'))).toEqual([]);
});
