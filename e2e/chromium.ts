import { execSync } from 'node:child_process';
import { existsSync } from 'node:fs';

/** Where Chromium is; as root on Debian, installs it when there is none. */
export function findChromium(path = process.env.CHROMIUM ?? '/usr/bin/chromium'): string {
  if (existsSync(path)) return path;
  if (process.getuid?.() !== 0 || !existsSync('/usr/bin/apt-get')) {
    throw new Error(`No Chromium at ${path}. Install it (Debian: sudo apt-get install chromium) or set CHROMIUM to its path.`);
  }
  execSync('apt-get update && apt-get install -y chromium', { stdio: 'inherit' });
  return '/usr/bin/chromium';
}

// Before the tests, which run side by side and would all install it at once.
if (require.main === module) findChromium();
