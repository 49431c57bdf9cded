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
  const screen = ['-screen', '0', '1440x900x24', '-nolisten', 'tcp'];
  const child = startMortal(['Xvfb', '-displayfd', '3', ...screen], {
    stdio: ['ignore', 'ignore', 'ignore', 'pipe'],
  });
  const number = await new Promise((resolve, reject) => {
    child.once('error', reject);
    child.once('exit', () => reject(new Error('The virtual display did not start.')));
    child.stdio[3].once('data', resolve);
  });
  child.stdio[3].unref();
  const display = `:${number.toString().trim()}`;
  // Windows are minimised and maximised by a window manager, as on a real desktop.
  startMortal(['openbox'], { stdio: 'ignore', env: { ...process.env, DISPLAY: display } });
  return { display, isVirtual: true };
}

/** Starts a program that the system ends with this process: one that is killed can't do it itself. */
function startMortal(command, options) {
  const child = spawn('setpriv', ['--pdeathsig', 'TERM', ...command], options);
  child.unref();
  return child;
}
