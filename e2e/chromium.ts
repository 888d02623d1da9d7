import { execSync } from 'node:child_process';
import { existsSync } from 'node:fs';

/** Returns Chromium's path. As root on Debian, installs it if missing. */
export function findChromium(path = process.env.CHROMIUM ?? '/usr/bin/chromium'): string {
  if (existsSync(path)) return path;
  if (process.getuid?.() !== 0 || !existsSync('/usr/bin/apt-get')) {
    throw new Error(`No Chromium at ${path}. Install it (Debian: sudo apt-get install chromium) or set CHROMIUM to its path.`);
  }
  execSync('apt-get update && apt-get install -y chromium', { stdio: 'inherit' });
  return '/usr/bin/chromium';
}

// Run once before the tests, which run in parallel and would all try to install it.
if (require.main === module) findChromium();
