import type { ContentEntry, MathEntry, MediaEntry, SimpleEntry, TextEntry } from '../highlightContent.ts';

/** An entry with what tells its place among the others. */
export type WorkingEntry = (TextEntry | MathEntry | MediaEntry) & {
  /** The paragraph that holds it. */
  block: Element;
  figure: Element | null;
  isLabel: boolean;
  isCredit: boolean;
};

/**
 * The entries as they are stored: texts of a figure go with its picture, and a paragraph's texts and formulas
 * stand together.
 */
export function shapeContent(entries: readonly WorkingEntry[]): ContentEntry[] {
  const besideMedia = new Set<WorkingEntry>();
  const paragraphs: WorkingEntry[][] = [];
  for (const { type, figure } of entries) {
    if (type !== 'media') continue;
    for (const entry of entries)
      if (entry.type !== 'media' && entry.figure === figure) besideMedia.add(entry);
  }
  for (const entry of entries) {
    if (besideMedia.has(entry)) continue;
    const last = paragraphs.at(-1)?.[0];
    const isNext = last?.block === entry.block && last.type !== 'media' && entry.type !== 'media';
    if (isNext) paragraphs.at(-1)!.push(entry);
    else paragraphs.push([entry]);
  }
  return paragraphs.map((paragraph) => {
    const [entry] = paragraph as [WorkingEntry];
    if (entry.type === 'media') return addFigureTexts(entry, entries);
    return paragraph.length === 1
      ? ({ type: entry.type, content: entry.content } as TextEntry | MathEntry)
      : { type: 'paragraph', content: { contentList: paragraph.flatMap(simplify) } };
  });
}

function addFigureTexts(medium: WorkingEntry & MediaEntry, entries: readonly WorkingEntry[]): MediaEntry {
  const place = entries.indexOf(medium);
  const beside = entries.filter(({ figure }) => figure === medium.figure);
  const [before, after] = [
    beside.filter((entry) => entries.indexOf(entry) < place),
    beside.filter((entry) => entries.indexOf(entry) > place),
  ];
  const displayTitle = before.filter(({ isLabel }) => !isLabel).flatMap(simplify);
  const [title] = displayTitle;
  const texts = {
    title: title?.type === 'text' ? title.text : '',
    displayTitle,
    label: join(before.filter(({ isLabel }) => isLabel)),
    caption: join(after.filter(({ isCredit }) => !isCredit)),
    credit: join(after.filter(({ isCredit }) => isCredit)),
  };
  return { type: 'media', content: { ...medium.content, ...texts } };
}

function simplify({ type, content }: WorkingEntry): SimpleEntry[] {
  if (type === 'media') return [];
  return [{ type, ...content } as SimpleEntry];
}

function join(entries: WorkingEntry[]): string | SimpleEntry[] {
  const parts = entries.flatMap(simplify);
  const [first, ...others] = parts;
  if (!first) return '';
  return first.type === 'text' && others.length === 0 ? first.text : parts;
}
