/** Where words of a page stand: an element with a name of its own, and letters counted from its start. */
export interface Passage {
  path: string;
  startOffset: number;
  endOffset: number;
  urn: string;
}

const NAMED = /<(p|li|dd|h[1-3]|figcaption|td)\s(resource|data-contenturn)="([^"]+)"[^>]*>(.*?)<\/\1>/gs;

export function findPassage(page: string, words: string): Passage {
  const wanted = new RegExp(words.split(/\s+/).map(escapePattern).join('\\s+'));
  for (const [, element, attribute, urn = '', markup = ''] of page.matchAll(NAMED)) {
    const text = toText(markup);
    const match = wanted.exec(text);
    if (!match) continue;
    return {
      path: `//${element}[@${attribute}='${urn}']`,
      startOffset: match.index,
      endOffset: match.index + match[0].length,
      urn,
    };
  }
  throw new Error(`The page does not say "${words}".`);
}

function toText(markup: string): string {
  return markup
    .replaceAll(/<[^>]*>/g, '')
    .replaceAll('&lt;', '<')
    .replaceAll('&gt;', '>')
    .replaceAll('&quot;', '"')
    .replaceAll('&amp;', '&');
}

function escapePattern(text: string): string {
  return text.replaceAll(/[\\^$.*+?()[\]{}|]/g, '\\$&');
}
