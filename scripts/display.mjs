import { spawn } from 'node:child_process';

let found;

/**
 * The display that windows are to appear on: the one there is, else a virtual one, which ends with this
 * process. Only Linux and its kin can be without.
 */
export function findDisplay() {
  const { DISPLAY, WAYLAND_DISPLAY } = process.env;
  const isThere = DISPLAY || WAYLAND_DISPLAY || ['darwin', 'win32'].includes(process.platform);
  found ??= isThere ? Promise.resolve({ display: DISPLAY }) : startVirtualDisplay();
  return found;
}

async function startVirtualDisplay() {
  // A process that is killed can't stop its display, so the system does.
  const child = spawn(
    'setpriv',
    ['--pdeathsig', 'TERM', 'Xvfb', '-displayfd', '3', '-screen', '0', '1440x900x24', '-nolisten', 'tcp'],
    { stdio: ['ignore', 'ignore', 'ignore', 'pipe'] },
  );
  const number = await new Promise((resolve, reject) => {
    child.once('error', reject);
    child.once('exit', () => reject(new Error('The virtual display did not start.')));
    child.stdio[3].once('data', resolve);
  });
  child.unref();
  child.stdio[3].unref();
  return { display: `:${number.toString().trim()}`, isVirtual: true };
}
