import { escapeMarkup } from '../../library/index.ts';
import type { Note } from './noteBook.ts';

const COLOURS: Record<string, string> = {
  Yellow: '#f4d97b',
  Green: '#01cbb7',
  Pink: '#ffa7d1',
  Blue: '#31d0fd',
};

/** A document to read, print or send: the notes by page, each with the passage that it is about. */
export function writeExport(title: string, notes: Note[], pages: Record<string, string>): string {
  const byPage = new Map<string, Note[]>();
  for (const note of notes) {
    const page = String(note.pageId ?? '');
    byPage.set(page, [...(byPage.get(page) ?? []), note]);
  }
  // In the order of the book, as far as that is known.
  const order = new Set([...Object.keys(pages), ...byPage.keys()]);
  const sections = [...order].flatMap((page) => {
    const onPage = byPage.get(page);
    return onPage ? `<h2>${escapeMarkup(pages[page] ?? page)}</h2>\n${onPage.map(writeNote).join('\n')}` : [];
  });
  return `<!DOCTYPE html>
<html lang="en">
<head>
<meta charset="utf-8">
<title>${escapeMarkup(title)}</title>
<style>
  body { max-width: 42rem; margin: 3rem auto; padding: 0 1.5rem; font: 1rem/1.5 system-ui, sans-serif; color: #1b2430; }
  h1 { font-size: 1.7rem; } h2 { font-size: 1.1rem; margin: 2rem 0 .6rem; } h3 { font-size: 1rem; margin: .2rem 0; }
  article { margin: 0 0 1.1rem; padding: .1rem 0 .1rem .9rem; border-left: 4px solid var(--colour); break-inside: avoid; }
  blockquote, p { margin: .2rem 0; } blockquote { font-family: Georgia, serif; } small { color: #5b6777; }
</style>
</head>
<body>
<h1>${escapeMarkup(title)}</h1>
${sections.join('\n') || '<p>There are no notes here yet.</p>'}
</body>
</html>
`;
}

interface Text {
  text?: string;
}

/** What the application keeps of the place that a note is about. */
interface Highlight {
  noteText?: string;
  selectedText?: string;
  content?: { type: string; content: Text & { contentList?: (Text & { type: string })[] } }[];
}

function writeNote(note: Note): string {
  const { color = '', tags = [] } = note;
  const { noteText, ...highlight } = (note.highlight ?? {}) as Highlight;
  const { title } = ((note.annotationType === 'Bookmark' && note.data) || {}) as { title?: string };
  const card = note.flashcard as { term?: string; definition?: string } | undefined;
  const passage = card ? card.definition : (highlight.selectedText ?? readContent(highlight));
  const tagNames = tags.map(({ tagName }) => `#${tagName}`).join(' ');
  const write = (name: string, text = '') => text && `<${name}>${escapeMarkup(text)}</${name}>`;
  return `<article style="--colour:${COLOURS[color] ?? '#a9b8d6'}">${[
    write('h3', card?.term ?? title),
    write('blockquote', passage),
    write('p', noteText),
    write('small', tagNames),
  ].join('')}</article>`;
}

function readContent({ content = [] }: Highlight): string {
  return content
    .flatMap(({ type, content: part }) => part.contentList ?? { ...part, type })
    .map(({ type, text = '' }) => (type === 'mathml' ? text.replaceAll(/<[^>]*>/g, '') : text))
    .join(' ');
}
