// Cuts the icon fonts down to the glyphs that the app can draw. `metro.config.js` puts them into the code of a browser build.
import { mkdirSync, readdirSync, readFileSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

// It has no types.
const subsetFont = require('subset-font') as (font: Buffer, text: string, options: { targetFormat: 'woff2' }) => Promise<Buffer>;

const fonts = ['MaterialCommunityIcons', 'MaterialIcons', 'FontAwesome'];
const original = 'node_modules/@expo/vector-icons/build/vendor/react-native-vector-icons';
/** The control library and its date picker draw icons too. */
const sources = ['src', 'node_modules/react-native-paper/src', 'node_modules/react-native-paper-dates/src'];
const output = '.expo/icons';

const files = sources.flatMap((folder) => readdirSync(folder, { encoding: 'utf8', recursive: true }).map((file) => join(folder, file)));
const code = files.filter((file) => /\.tsx?$/.test(file)).map((file) => readFileSync(file, 'utf8'));
/** Every word in quotes: wherever an icon's name is written, it is among them. */
const words = new Set(code.flatMap((text) => text.match(/(?<=['"`])[\w-]+(?=['"`])/g) ?? []));

async function cut(font: string): Promise<void> {
  const glyphMap = JSON.parse(readFileSync(`${original}/glyphmaps/${font}.json`, 'utf8')) as Record<string, number>;
  const used = Object.entries(glyphMap).filter(([name]) => words.has(name));
  const text = String.fromCodePoint(...used.map(([, glyph]) => glyph));
  const file = await subsetFont(readFileSync(`${original}/Fonts/${font}.ttf`), text, { targetFormat: 'woff2' });
  writeFileSync(`${output}/${font}.ttf.js`, `module.exports = 'data:font/woff2;base64,${file.toString('base64')}';\n`);
  // An icon that was cut by mistake is an uncaught error, so that the browser tests fail.
  writeFileSync(
    `${output}/${font}.json.js`,
    `const glyphs = ${JSON.stringify(Object.fromEntries(used))};
exports.__esModule = true;
exports.default = new Proxy(glyphs, {
  get: (_, name) => glyphs[name] ?? reportError(new Error(\`The icon \${String(name)} was cut from ${font}\`)),
});
`,
  );
}

mkdirSync(output, { recursive: true });
void Promise.all(fonts.map(cut));
