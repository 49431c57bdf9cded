/**
 * Paths of the machine's file system, joined in the page. The separator is the one that the first
 * part uses: it comes from the main process and is absolute.
 */
export function joinPath(first: string, ...rest: string[]): string {
  const separator = pathSeparator(first);
  const parts = rest.flatMap((part) => part.split(/[\\/]/)).filter((part) => part && part !== '.');
  if (parts.includes('..')) throw new Error(`A path leads out of its folder: ${rest.join(separator)}`);
  return [first.replace(/[\\/]+$/, ''), ...parts].join(separator);
}

export function pathSeparator(path: string): '/' | '\\' {
  return /^([a-z]:)?\\/i.test(path) ? '\\' : '/';
}

export function lastSegment(path: string): string {
  return path.slice(Math.max(path.lastIndexOf('/'), path.lastIndexOf('\\')) + 1);
}

/** Decodes percent-escapes. A "%" of its own stays: addresses name files escaped or plain. */
export function decodeEscapes(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}
