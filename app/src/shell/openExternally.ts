import { spawn } from 'node:child_process';

const SCHEMES = new Set(['http:', 'https:', 'mailto:']);
/** What a mail link may ask to be written. */
const LETTER_FIELDS = /^(?:to|cc|bcc|subject|body)=/i;

/** Hands an address to the system's own program for it; addresses of any other kind are dropped. */
export function openExternally(address: string): boolean {
  if (!URL.canParse(address) || !SCHEMES.has(new URL(address).protocol)) return false;
  // The parsed form holds no blanks or quotes, and no command interpreter reads it.
  const { href } = withoutAttachments(new URL(address));
  const [program, ...args] = openCommand(href);
  const child = spawn(program, args, { stdio: 'ignore', detached: true });
  child.on('error', (error) => console.error(`No program opened an address: ${error.message}`));
  child.unref();
  return true;
}

/** Some mail programs take files of the user's into a letter when a link names them. */
export function withoutAttachments(address: URL): URL {
  if (address.protocol !== 'mailto:') return address;
  const fields = address.search.slice(1).split('&');
  // As they are written: in mail links a plus is a plus.
  address.search = fields.filter((field) => LETTER_FIELDS.test(field)).join('&');
  address.hash = '';
  return address;
}

function openCommand(address: string): [string, ...string[]] {
  if (process.platform === 'darwin') return ['open', address];
  if (process.platform === 'win32') return ['rundll32', 'url.dll,FileProtocolHandler', address];
  return ['xdg-open', address];
}
