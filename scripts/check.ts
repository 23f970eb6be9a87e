import { spawnSync } from 'node:child_process';

/** All findings at once: types, those of tests and tools, style and imports. */
const checks = ['tsc -p src', 'tsc', 'biome check --error-on-warnings'];
const failed = checks.filter(
  (command) => spawnSync(command, { shell: true, stdio: 'inherit' }).status !== 0,
);
if (failed.length) process.exitCode = 1;
