import { createReadStream, existsSync, statSync } from 'node:fs';
import { createServer, type ServerResponse } from 'node:http';
import { extname, join, normalize } from 'node:path';

import { createTenant } from './service';

const types: Record<string, string> = {
  '.html': 'text/html; charset=utf-8',
  '.js': 'text/javascript; charset=utf-8',
  '.css': 'text/css',
  '.json': 'application/json',
  '.svg': 'image/svg+xml',
  '.png': 'image/png',
  '.ttf': 'font/ttf',
  '.wasm': 'application/wasm',
};

/** A file of the browser build; every other address is the app itself. */
function serveApp(app: string, address: string, response: ServerResponse) {
  const path = normalize(decodeURIComponent(new URL(address, 'http://app').pathname));
  const asked = join(app, path);
  const isFile = asked.startsWith(app) && existsSync(asked) && statSync(asked).isFile();
  const file = isFile ? asked : join(app, 'index.html');
  if (!existsSync(file)) {
    response.writeHead(404).end('The app is not built yet: npm run build');
    return;
  }
  response.writeHead(200, { 'content-type': types[extname(file)] ?? 'application/octet-stream' });
  createReadStream(file).pipe(response);
}

/** The sample tenant together with the browser build of the app, on one port. */
export function serve(build = 'dist') {
  const app = join(__dirname, '..', build);
  const tenant = createTenant();
  const server = createServer((request, response) => {
    void tenant.answer(request, response).then((known) => known || serveApp(app, request.url ?? '/', response));
  });
  return { tenant, server };
}

if (require.main === module) {
  const { server } = serve();
  let port = Number(process.env.PORT ?? 4000);
  server.on('error', (error: NodeJS.ErrnoException) => {
    if (error.code !== 'EADDRINUSE' || process.env.PORT) throw error;
    server.listen((port += 1));
  });
  server.on('listening', () => console.log(`The app is at http://localhost:${port}`));
  server.listen(port);
}
