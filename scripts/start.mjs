import { spawn } from 'node:child_process';
import { join } from 'node:path';

import { prepare, root, say } from './prepare.mjs';

const SERVICE = 'http://127.0.0.1:4780';

/** Sets up what is missing, then runs the application on the local service until its last window closes. */
prepare();
const { build } = await import('./build.mjs');
build();

const { findDisplay } = await import('./display.mjs');
const { display, isVirtual } = await findDisplay();
if (isVirtual) say(`There is no display here, so the windows open on a virtual one (${display}).`);

const service = (await answers(SERVICE)) ? undefined : await startService();
say('Starting Velmora+');
const application = spawn(
  process.execPath,
  [join(root, 'app/dist/main/main.mjs'), ...process.argv.slice(2)],
  {
    stdio: 'inherit',
    env: { ...process.env, VELMORA_SERVICE: SERVICE, ...(display ? { DISPLAY: display } : {}) },
  },
);
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => application.kill(signal));
application.on('exit', (code) => {
  service?.kill();
  process.exit(code ?? 0);
});

/** The local service keeps its data between runs, in the project's cache folder. */
async function startService() {
  const child = spawn(
    process.execPath,
    ['--import', 'tsx', 'sandbox/src/main.ts', '.cache/service', new URL(SERVICE).port],
    { cwd: root, stdio: ['ignore', 'ignore', 'inherit'] },
  );
  for (let tries = 0; tries < 200 && child.exitCode === null; tries += 1) {
    if (await answers(SERVICE)) return child;
    await new Promise((resolve) => setTimeout(resolve, 50));
  }
  throw new Error(`The local service does not answer at ${SERVICE}.`);
}

async function answers(origin) {
  try {
    return (await fetch(`${origin}/health/index.html`)).ok;
  } catch {
    return false;
  }
}
