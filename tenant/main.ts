import { createServer } from 'node:http';
import { join } from 'node:path';

import sirv from 'sirv';

import { createTenant } from './service';

/** Files under these folders have a content hash in their names. */
const isHashed = (path: string) => /^\/(_expo|assets)\//.test(path);

/** The sample tenant together with the browser build of the app, on one port. */
export function serve(build = 'dist') {
  const tenant = createTenant();
  const serveFile = sirv(join(__dirname, '..', build), {
    // Looks files up on each request, so that a new build needs no restart.
    dev: true,
    etag: true,
    brotli: true,
    gzip: true,
    setHeaders: (response, path) =>
      response.setHeader('cache-control', isHashed(path) ? 'public, max-age=31536000, immutable' : 'no-cache'),
  });
  const server = createServer((request, response) => {
    const notFound = () => void response.writeHead(404).end(request.url === '/' ? 'The app is not built yet: npm run build' : 'Not found');
    void tenant.answer(request, response, () => serveFile(request, response, notFound));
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
