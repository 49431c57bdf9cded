import type { PDFTextPage } from '../kit/text/PDFTextPage.ts';
import { isWordAt } from '../kit/text/wordRange.ts';
import { findPositionInLine } from './nearestPosition.ts';

/** Two places between characters of a page: where a selection began, and where it has been led. */
export interface TextSpan {
  pageIndex: number;
  anchor: number;
  focus: number;
}

type SelectionKey = Pick<KeyboardEvent, 'key' | 'shiftKey' | 'ctrlKey'>;

/** Leads the span on as keys do in any text; nothing for other keys. Without Shift it begins anew there. */
export function followSelectionKey(
  page: PDFTextPage,
  span: TextSpan,
  { key, shiftKey, ctrlKey }: SelectionKey,
): TextSpan | undefined {
  const moves = ctrlKey ? FAR_MOVES : MOVES;
  const focus = moves[key]?.(page, span.focus);
  if (focus === undefined) return undefined;
  const within = Math.min(Math.max(focus, 0), page.getSize());
  return { ...span, anchor: shiftKey ? span.anchor : within, focus: within };
}

type Moves = Record<string, (page: PDFTextPage, position: number) => number>;

const MOVES: Moves = {
  ArrowLeft: (_, position) => position - 1,
  ArrowRight: (_, position) => position + 1,
  ArrowUp: (page, position) => findInNextLine(page, position, -1),
  ArrowDown: (page, position) => findInNextLine(page, position, 1),
  Home: (page, position) => page.getLineObjects(findLine(page, position))[0]?.objIndex ?? 0,
  End: (page, position) => {
    const last = page.getLineObjects(findLine(page, position)).at(-1);
    return last ? last.objIndex + last.getSize() : 0;
  },
};

/** With Ctrl: by words, and to the ends of the page. */
const FAR_MOVES: Moves = {
  ArrowLeft: (page, position) => {
    let place = position;
    while (place > 0 && !isWordAt(page, place - 1)) place -= 1;
    while (place > 0 && isWordAt(page, place - 1)) place -= 1;
    return place;
  },
  ArrowRight: (page, position) => {
    const size = page.getSize();
    let place = position;
    while (place < size && isWordAt(page, place)) place += 1;
    while (place < size && !isWordAt(page, place)) place += 1;
    return place;
  },
  Home: () => 0,
  End: (page) => page.getSize(),
};

function findLine(page: PDFTextPage, position: number): number {
  return page.getLineIndexByIndex(Math.min(position, page.getSize() - 1));
}

/** At the same place across the page; beyond the first and the last line, the page's start and end. */
function findInNextLine(page: PDFTextPage, position: number, direction: 1 | -1): number {
  const line = findLine(page, position) + direction;
  if (line < 0) return 0;
  const [box] = page.getPDFRect(Math.min(position, page.getSize() - 1), 1);
  const isAtEnd = position === page.getSize();
  const across = (isAtEnd ? box?.right : box?.left) ?? 0;
  return findPositionInLine(page.getLineObjects(line), across) ?? page.getSize();
}
