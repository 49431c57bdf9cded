import type { ContentEntry, SimpleEntry } from '../library/index.ts';
import type { NoteRecord } from '../sync/annotationRecord.ts';

/** The words that a note is about. Other programs keep them in the highlighted content alone. */
export function quotedWords({ highlight }: NoteRecord): string {
  const { selectedText, content } = (highlight ?? {}) as { selectedText?: string; content?: ContentEntry[] };
  return selectedText ?? readWords(content);
}

/** All of them, with those of formulas and around pictures: by its words a highlight is found in its page. */
function readWords(content: readonly ContentEntry[] = []): string {
  return content.map(readEntry).filter(Boolean).join('\n');
}

function readEntry(entry: ContentEntry): string {
  if (entry.type === 'paragraph') return entry.content.contentList.map(readText).join('');
  if (entry.type !== 'media') return readText({ type: entry.type, ...entry.content } as SimpleEntry);
  const { label, displayTitle, caption, credit } = entry.content;
  const texts = [label, displayTitle, caption, credit].map((text) =>
    Array.isArray(text) ? text.map(readText).join('') : text,
  );
  return texts.filter(Boolean).join('\n');
}

function readText({ type, text = '' }: Partial<SimpleEntry>): string {
  if (type !== 'mathml') return type === 'text' ? text : '';
  const { body } = new DOMParser().parseFromString(text, 'text/html');
  return body.textContent.replaceAll(/\s+/g, '');
}
