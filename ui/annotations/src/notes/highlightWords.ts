import type { ContentEntry, SimpleEntry } from '../library/index.ts';

/** The words of a stored highlight, for notes that don't carry them apart. */
export function readWords(content: readonly ContentEntry[] = []): string {
  const read = (entry: SimpleEntry) => (entry.type === 'text' ? entry.text : '');
  const paragraphs = content.map((entry) => {
    if (entry.type === 'paragraph') return entry.content.contentList.map(read).join('');
    return entry.type === 'text' ? entry.content.text : '';
  });
  return paragraphs.filter(Boolean).join('\n');
}
