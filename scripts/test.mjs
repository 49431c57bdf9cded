import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { existsSync, mkdtempSync, readFileSync, rmSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { join } from 'node:path';

import { prepare, root, say } from './prepare.mjs';

/**
 * Sets up what is missing, then checks, builds and tests everything; arguments go to the test runner. The last
 * line counts the tests whatever else has failed, and the exit code tells of every failure.
 */
prepare();
const [checks, build] = await Promise.all([runTool('scripts/check.mjs'), runTool('scripts/build.mjs')]);

// A package that is found only while tests run begins them again.
rmSync(join(root, 'node_modules/.vite'), { recursive: true, force: true });
const folder = mkdtempSync(join(tmpdir(), 'velmora-tests-'));
const report = join(folder, 'report.json');
// What the tests leave among the temporary files goes with the report.
process.env.TMPDIR = folder;
const tests = await runTool(
  'node_modules/vitest/vitest.mjs',
  'run',
  '--reporter=default',
  '--reporter=json',
  `--outputFile.json=${report}`,
  ...process.argv.slice(2),
);
const { passed, failed } = countTests();
rmSync(folder, { recursive: true, force: true, maxRetries: 5 });
const steps = { checks, build, tests };
const failures = Object.keys(steps).filter((name) => !steps[name]);
if (failures.length > 0) say(`Failed: ${failures.join(', ')}`);
console.log(`tests: ${passed} passed, ${failed} failed`);
process.exit(failures.length > 0 || failed > 0 ? 1 : 0);

async function runTool(...args) {
  const [code] = await once(spawn(process.execPath, args, { cwd: root, stdio: 'inherit' }), 'exit');
  return code === 0;
}

function countTests() {
  // A runner that died has left no report, and is itself what has failed.
  if (!existsSync(report)) return { passed: 0, failed: 1 };
  const { numPassedTests, numFailedTests, testResults } = JSON.parse(readFileSync(report, 'utf8'));
  // A file that does not even load has no failed test to count.
  const unread = testResults.filter(
    ({ status, assertionResults }) =>
      status === 'failed' && !assertionResults.some((result) => result.status === 'failed'),
  );
  return { passed: numPassedTests, failed: numFailedTests + unread.length };
}
