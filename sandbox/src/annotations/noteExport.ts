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
  const sections = [...byPage].map(
    ([page, onPage]) => `<h2>${escapeMarkup(pages[page] ?? page)}</h2>\n${onPage.map(writeNote).join('\n')}`,
  );
  return `<!DOCTYPE html>
<html lang="en">
<head>
<meta charset="utf-8">
<title>${escapeMarkup(title)}</title>
<style>
  body { max-width: 42rem; margin: 3rem auto; padding: 0 1.5rem; font: 1rem/1.5 system-ui, sans-serif; color: #1b2430; }
  h1 { font-size: 1.7rem; } h2 { font-size: 1.1rem; margin: 2rem 0 .6rem; }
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

/** What the application keeps of a marked passage. */
interface Highlight {
  noteText?: string;
  content?: { type: string; content: Text & { contentList?: (Text & { type: string })[] } }[];
}

function writeNote({ color = '', highlight, tags = [] }: Note): string {
  const { noteText, content = [] } = (highlight ?? {}) as Highlight;
  const passage = content
    .flatMap(({ type, content: part }) => part.contentList ?? { ...part, type })
    .map(({ type, text = '' }) => (type === 'mathml' ? text.replaceAll(/<[^>]*>/g, '') : text))
    .join(' ');
  const tagNames = tags.map(({ tagName }) => `#${tagName}`).join(' ');
  return `<article style="--colour:${COLOURS[color] ?? '#a9b8d6'}">${[
    passage && `<blockquote>${escapeMarkup(passage)}</blockquote>`,
    noteText && `<p>${escapeMarkup(noteText)}</p>`,
    tagNames && `<small>${escapeMarkup(tagNames)}</small>`,
  ]
    .filter(Boolean)
    .join('')}</article>`;
}
