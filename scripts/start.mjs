import { spawn } from 'node:child_process';

import { build } from './build.mjs';
import { findDisplay } from './display.mjs';
import { prepare, root, say } from './prepare.mjs';
import { PROGRAM, programEnvironment } from './program.mjs';

const SERVICE = 'http://127.0.0.1:4780';
const PAGE_SERVER = 'http://127.0.0.1:4781';

/** Sets up what is missing, then runs the application on the local service until its last window closes. */
prepare();
build();

const { display, isVirtual } = await findDisplay();
if (isVirtual) say(`There is no display here, so the windows open on a virtual one (${display}).`);

const helpers = [];
if (!(await answers(`${SERVICE}/health/index.html`))) await startService();
// "npm start -- --dev" takes the pages from a server that follows every change of their sources.
const isDevelopment = process.argv.includes('--dev');
if (isDevelopment) await startPageServer();

say('Starting Velmora+');
const application = spawn(process.execPath, [PROGRAM, ...process.argv.slice(2)], {
  stdio: 'inherit',
  env: {
    ...(await programEnvironment()),
    VELMORA_SERVICE: SERVICE,
    ...(isDevelopment ? { VELMORA_DEV_SERVER: PAGE_SERVER } : {}),
  },
});
for (const signal of ['SIGINT', 'SIGTERM']) process.on(signal, () => application.kill(signal));
application.on('exit', (code) => {
  for (const helper of helpers) helper.kill();
  process.exit(code ?? 0);
});

/** The local service keeps its data between runs, in the project's cache folder. */
async function startService() {
  const { port } = new URL(SERVICE);
  const args = ['--import', 'tsx', 'sandbox/src/main.ts', '.cache/service', port];
  await startHelper(args, `${SERVICE}/health/index.html`);
}

async function startPageServer() {
  const { hostname, port } = new URL(PAGE_SERVER);
  const vite = ['node_modules/vite/bin/vite.js', '--config', 'app/vite.config.ts'];
  await startHelper([...vite, '--host', hostname, '--port', port, '--strictPort'], PAGE_SERVER);
}

async function startHelper(args, address) {
  const child = spawn(process.execPath, args, { cwd: root, stdio: ['ignore', 'ignore', 'inherit', 'ipc'] });
  helpers.push(child);
  for (let tries = 0; tries < 400 && child.exitCode === null; tries += 1) {
    if (await answers(address)) return;
    await new Promise((resolve) => setTimeout(resolve, 50));
  }
  throw new Error(`Nothing answers at ${address}.`);
}

async function answers(address) {
  try {
    return (await fetch(address)).ok;
  } catch {
    return false;
  }
}
