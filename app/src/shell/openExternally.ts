import { spawn } from 'node:child_process';

const SCHEMES = new Set(['http:', 'https:', 'mailto:']);

/** Hands an address to the system's own program for it; addresses of any other kind are dropped. */
export function openExternally(address: string): boolean {
  if (!URL.canParse(address) || !SCHEMES.has(new URL(address).protocol)) return false;
  // The parsed form holds no blanks or quotes, and no command interpreter reads it.
  const { href } = new URL(address);
  const [program, ...args] = openCommand(href);
  const child = spawn(program, args, { stdio: 'ignore', detached: true });
  child.on('error', (error) => console.error(`No program opened an address: ${error.message}`));
  child.unref();
  return true;
}

function openCommand(address: string): [string, ...string[]] {
  if (process.platform === 'darwin') return ['open', address];
  if (process.platform === 'win32') return ['rundll32', 'url.dll,FileProtocolHandler', address];
  return ['xdg-open', address];
}
