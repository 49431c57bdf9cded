import { spawn } from 'node:child_process';
import { delimiter, join } from 'node:path';

const CHECKS = {
  types: 'tsc -p .',
  'types of the pages': 'tsc -p tsconfig.pages.json',
  'types of the main process': 'tsc -p app',
  lint: 'oxlint --type-aware --deny-warnings',
  format: 'oxfmt --check',
};

/** Types, lint and format at once; each one's output only when it finds something. */
const tools = join(import.meta.dirname, '../node_modules/.bin');
const results = await Promise.all(
  Object.entries(CHECKS).map(async ([name, command]) => {
    const { code, output } = await run(command);
    console.log(`${code === 0 ? 'ok    ' : 'FAILED'} ${name}`);
    return code === 0 ? '' : output;
  }),
);
console.log(results.join(''));
process.exitCode = results.some(Boolean) ? 1 : 0;

function run(command) {
  return new Promise((resolve) => {
    const child = spawn(command, {
      shell: true,
      env: { ...process.env, PATH: `${tools}${delimiter}${process.env.PATH}` },
    });
    let output = '';
    child.stdout.on('data', (chunk) => (output += chunk));
    child.stderr.on('data', (chunk) => (output += chunk));
    child.on('close', (code) => resolve({ code, output }));
  });
}
