import { join } from 'node:path';

import { findDisplay } from './display.mjs';
import { root } from './prepare.mjs';

/** The main process's program, as it is built. */
export const PROGRAM = join(root, 'app/dist/main/main.mjs');

/**
 * What the program runs with. It reaches the network through the browser alone, so it needs none of the
 * certificates that a machine may add for Node.js: reading them can take longer than all else of its start.
 */
export async function programEnvironment() {
  const { display } = await findDisplay();
  return { ...process.env, ...(display ? { DISPLAY: display } : {}), NODE_EXTRA_CA_CERTS: '' };
}
