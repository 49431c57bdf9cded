import { spawnSync } from 'node:child_process';
import { mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import { build } from './build.mjs';
import { prepare, root } from './prepare.mjs';

/** Sets up what is missing, then checks, builds and tests everything; arguments go to the test runner. */
prepare();
runTool('scripts/check.mjs');
build();

const folder = mkdtempSync(join(tmpdir(), 'velmora-tests-'));
const report = join(folder, 'report.json');
const vitest = [
  'node_modules/vitest/vitest.mjs',
  'run',
  '--reporter=default',
  '--reporter=json',
  `--outputFile.json=${report}`,
];
// What the tests leave among the temporary files goes with the report.
process.env.TMPDIR = folder;
const status = runTool(...vitest, ...process.argv.slice(2));
const { numPassedTests, numFailedTests, numFailedTestSuites } = JSON.parse(readFileSync(report, 'utf8'));
rmSync(folder, { recursive: true, force: true, maxRetries: 5 });
console.log(`tests: ${numPassedTests} passed, ${numFailedTests} failed`);
// A file that does not even load has no failed test to count.
process.exit(status || (numFailedTestSuites > 0 ? 1 : 0));

function runTool(...args) {
  const { status: code } = spawnSync(process.execPath, args, { cwd: root, stdio: 'inherit' });
  if (code !== 0 && args[0] === 'scripts/check.mjs') process.exit(code ?? 1);
  return code ?? 1;
}
