import { spawn } from 'node:child_process';

/**
 * The display that windows are to appear on: the one there is, else a virtual one, which ends with this
 * process. Only Linux and its kin can be without.
 */
export async function findDisplay() {
  const { DISPLAY, WAYLAND_DISPLAY } = process.env;
  if (DISPLAY || WAYLAND_DISPLAY || ['darwin', 'win32'].includes(process.platform))
    return { display: DISPLAY };
  const child = spawn('Xvfb', ['-displayfd', '3', '-screen', '0', '1440x900x24', '-nolisten', 'tcp'], {
    stdio: ['ignore', 'ignore', 'ignore', 'pipe'],
  });
  const display = await new Promise((resolve, reject) => {
    child.once('error', reject);
    child.once('exit', () => reject(new Error('The virtual display did not start.')));
    child.stdio[3].once('data', (number) => resolve(`:${number.toString().trim()}`));
  });
  child.unref();
  child.stdio[3].unref();
  const stop = () => child.kill();
  process.once('exit', stop);
  return { display, isVirtual: true, stop };
}
