import { readdirSync, readFileSync } from 'node:fs';
import { dirname, join } from 'node:path';

/** Each of these folders may use those before it. The others are modules: they may use all of these, but not each other. */
const ground = ['images', 'platform', 'shell', 'capture', 'workorders'];
const rankOf = (folder: string) => (ground.includes(folder) ? ground.indexOf(folder) : ground.length);

/** Only these name screens of modules, each by its loader. */
const routes = ['shell/navigation/firstRoutes.ts', 'shell/navigation/routeTable.ts'];

test('imports point one way', () => {
  const files = readdirSync(__dirname, { recursive: true, encoding: 'utf8' }).filter(
    (file) => /\/.*\.tsx?$/.test(file) && !file.includes('.test.') && !routes.includes(file),
  );
  const wrong = files.flatMap((file) =>
    Array.from(readFileSync(join(__dirname, file), 'utf8').matchAll(/'(\.[^'\s]*\/[^'\s]*)'/g), ([, path = '']) =>
      join(dirname(file), path),
    )
      .filter((used) => {
        const [from = '', to = ''] = [file, used].map((path) => path.split('/')[0]);
        return from !== to && rankOf(to) >= rankOf(from);
      })
      .map((used) => `${file} uses ${used}`),
  );
  expect(files).toContain('shell/App.tsx');
  expect(wrong).toEqual([]);
});
