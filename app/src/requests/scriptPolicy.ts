import type { DeploymentSettings } from '@velmora/contract';

/** Framework settings that name the address of a script which the main page loads. */
const SCRIPT_SETTINGS = ['ULMET_BASE_URL', 'TAG_MANAGER_SCRIPT', 'address'];

/** What the application runs inside the documents of books: the script of its reading tools, and the math engine. */
export const OWN_SCRIPT_FOLDERS = ['/mirrat/', '/math-engine/'];

/**
 * Which scripts may run in the main page: its own and those that the settings name. A book's pages share its
 * origin, and the main page reaches the user's files, so nothing of theirs may run in it.
 */
export function mainPagePolicy({ framework, host }: DeploymentSettings, origin: string): string {
  const addresses = Object.values(framework).flatMap((block) =>
    SCRIPT_SETTINGS.map((name) => block[name]).filter((value) => typeof value === 'string'),
  );
  const hosts = new Set(addresses.map((address) => new URL(address).origin));
  const allowed = [`${origin}/assets/`, `${origin}/math-engine/`, ...hosts, ...(host.scriptHosts ?? [])];
  return `script-src ${allowed.join(' ')}`;
}

/** Which scripts may run in the documents of books that share the application's origin: none of the books'. */
export function bookPolicy(origin: string): string {
  return `script-src ${OWN_SCRIPT_FOLDERS.map((folder) => origin + folder).join(' ')}`;
}
