// Writes a Brotli and a gzip copy beside each large file of a browser build, for the web server to send.
import { readdir, readFile, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { promisify } from 'node:util';
import { brotliCompress, constants, gzip } from 'node:zlib';

async function compress(file: string): Promise<void> {
  const content = await readFile(file);
  // The best quality is slow, and pays off for the code that the first screen waits for.
  const quality = /[\\/](index|__common)-\w+\.js$/.test(file) ? 11 : 9;
  await writeFile(`${file}.br`, await promisify(brotliCompress)(content, { params: { [constants.BROTLI_PARAM_QUALITY]: quality } }));
  await writeFile(`${file}.gz`, await promisify(gzip)(content, { level: 9 }));
}

const folder = process.argv[2] ?? 'dist';
void readdir(folder, { recursive: true }).then((files) =>
  Promise.all(files.filter((file) => /\.(js|css|ttf|wasm)$/.test(file)).map((file) => compress(join(folder, file)))),
);
