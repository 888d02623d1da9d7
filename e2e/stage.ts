import { execFileSync } from 'node:child_process';
import { basename } from 'node:path';

/** Builds the web app with another entry file instead of `src/main`, and returns the build folder. */
export function buildStage(file: string, settings: Record<string, string> = {}): string {
  const folder = ['dist/stage', basename(file), ...Object.values(settings)].join('-');
  const options = { env: { ...process.env, ...settings, STAGE: `./${file}` }, stdio: 'pipe' } as const;
  execFileSync('npx', ['expo', 'export', '--platform', 'web', '--output-dir', folder], options);
  execFileSync('npx', ['tsx', 'scripts/compress.ts', folder], options);
  return folder;
}
