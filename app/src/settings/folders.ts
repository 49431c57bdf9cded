import { chmodSync, mkdirSync } from 'node:fs';
import { homedir } from 'node:os';
import { dirname, join, resolve } from 'node:path';
import { fileURLToPath } from 'node:url';

/** Name of the file, in the user-data folder, that holds the chosen interface language. */
export const PATH_LOCALE_SELECTED = 'locale';

export interface Folders {
  /** The user's data files. */
  base: string;
  downloads: string;
  extracted: string;
  assets: string;
  /** The browser's own data. */
  profile: string;
  /** The application's pages, beside the main program's folder. */
  pages: string;
  settings: string;
}

/** Finds the folders and makes those of the user that are missing. */
export function prepareFolders(): Folders {
  const base = resolve(process.env.VELMORA_DATA ?? join(platformDataFolder(), 'velmora-reader'));
  const program = dirname(dirname(fileURLToPath(import.meta.url)));
  const folders = {
    base,
    downloads: join(base, 'downloads'),
    extracted: join(base, 'books'),
    assets: join(base, 'resources'),
    profile: join(base, 'profile'),
    pages: join(program, 'pages'),
    settings: process.env.VELMORA_SETTINGS ?? join(program, 'settings'),
  };
  makePrivate(base);
  for (const folder of [folders.downloads, folders.extracted, folders.assets]) {
    mkdirSync(folder, { recursive: true });
  }
  return folders;
}

/** Nobody else on the machine has business with the user's books, notes and session. */
function makePrivate(folder: string): void {
  mkdirSync(folder, { recursive: true, mode: 0o700 });
  try {
    chmodSync(folder, 0o700);
  } catch {
    // Disks of other systems know no modes.
  }
}

function platformDataFolder(): string {
  if (process.platform === 'win32') return process.env.LOCALAPPDATA ?? join(homedir(), 'AppData', 'Local');
  if (process.platform === 'darwin') return join(homedir(), 'Library', 'Application Support');
  return process.env.XDG_DATA_HOME ?? join(homedir(), '.local', 'share');
}
