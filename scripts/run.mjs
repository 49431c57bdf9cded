import { spawnSync } from 'node:child_process';
import { join } from 'node:path';

import { build } from './build.mjs';
import { prepare, root } from './prepare.mjs';

/** Runs one of the project's TypeScript tools on a built application: `run.mjs TOOL ARGUMENTS`. */
prepare();
build();
const tsx = join(root, 'node_modules/tsx/dist/cli.mjs');
const { status } = spawnSync(process.execPath, [tsx, ...process.argv.slice(2)], {
  cwd: root,
  stdio: 'inherit',
});
process.exit(status ?? 1);
