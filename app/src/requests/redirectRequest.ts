import { fileURLToPath, pathToFileURL } from 'node:url';

import { isInside } from '../files/confinement.ts';

/** Requests that the application may answer from its own page folder; "*" stands for any text. */
const PATTERNS = [
  'file:///*/static/js/halvarreader/chunks/*',
  'file:///*/static/js/halvarrenderer/chunks/*',
  'file:///*/static/js/halvaraitutor/chunks/*',
  'file:///static/js/halvarreader/chunks/*',
  'file:///static/js/halvarrenderer/chunks/*',
  'file:///static/js/halvaraitutor/chunks/*',
  'file:///static/mirrat/*/*',
  'file:///images/*',
  'app://localhost/interactive/*',
  'file:///*/pdf/*',
  'file:///pdf/*',
  'file:///*/dalvo/*',
  'file:///dalvo/*',
].map(toExpression);

export interface RedirectFacts {
  pageFolder: string;
  isProduction: boolean;
  /** Content type of the open book. */
  contentType?: string;
}

export type Redirect =
  | { kind: 'unchanged' }
  | { kind: 'file'; address: string }
  /** An interactive of the open book, which is kept beside the book once it has been fetched. */
  | { kind: 'interactive' };

/** Where a page's request for code, frame bundles, images and viewer files really goes. */
export function redirectRequest(address: string, facts: RedirectFacts): Redirect {
  if (!PATTERNS.some((pattern) => pattern.test(address))) return { kind: 'unchanged' };
  if (/dalvo\/|pdf\//.test(address) && isInPageFolder(address, facts.pageFolder))
    return { kind: 'unchanged' };
  if (address.includes('chunks')) return intoPageFolder(address, 'chunks/', facts);
  if (address.includes('mirrat/')) return intoPageFolder(address, 'mirrat/', facts);
  if (address.includes('dalvo/')) return intoPageFolder(address, 'dalvo/', facts);
  if (address.includes('images/')) return intoPageFolder(address, 'images/', facts);
  if (address.includes('interactive/') && facts.contentType === 'TESSIK') return { kind: 'interactive' };
  // Outside production the viewer's files load from where the page asked for them.
  if (address.includes('pdf/') && facts.isProduction) return intoPageFolder(address, 'pdf/', facts);
  return { kind: 'unchanged' };
}

function intoPageFolder(address: string, folder: string, { pageFolder }: RedirectFacts): Redirect {
  const rest = address.split(folder)[1] ?? '';
  return { kind: 'file', address: `${pathToFileURL(pageFolder).href}/${folder}${rest}` };
}

function isInPageFolder(address: string, pageFolder: string): boolean {
  try {
    return isInside(fileURLToPath(address), pageFolder);
  } catch {
    return false;
  }
}

function toExpression(pattern: string): RegExp {
  const parts = pattern.split('*').map((part) => part.replace(/[.?+^$()[\]{}|\\]/g, '\\$&'));
  return new RegExp(`^${parts.join('.*')}$`, 's');
}
