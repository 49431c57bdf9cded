import { isRecord } from '@velmora/framework/values';

import { AnnotationConstants } from '../library/annotationConstants.table.ts';
import type { NoteRecord } from './annotationRecord.ts';

type Answered = Record<string, unknown>;
type Kinds = Record<string, (value: unknown) => boolean>;

const isText = (value: unknown) => typeof value === 'string';
const isNumber = (value: unknown) => Number.isFinite(value);
const isName = (value: unknown) => isText(value) || isNumber(value);

/** What lists and pages take for granted of a note that they show. */
const KINDS: Kinds = {
  annotationType: isText,
  color: isText,
  pageId: isName,
  pageNo: isName,
  tags: isListOf((tag) => isText(tag.tagName)),
  highlight: hasKinds({
    noteText: isText,
    selectedText: isText,
    content: isListOf(isContentEntry),
    ranges: isListOf(({ start, end }) => isText(start) && isText(end)),
    rects: (rects) =>
      isListOf((rect) => ['left', 'top', 'right', 'bottom'].every((side) => isNumber(rect[side])))(rects) &&
      (rects as unknown[]).length > 0,
  }),
  data: hasKinds({
    title: isText,
    place: (place) =>
      isRecord(place) && Array.isArray(place.path) && place.path.every(isNumber) && isNumber(place.part),
  }),
  flashcard: hasKinds({ term: isText, definition: isText }),
};

/** Each is a text, or a list of its pieces. */
const MEDIA_TEXTS = ['label', 'displayTitle', 'caption', 'credit'];

/**
 * A note as another program may have left it at the service. One odd note must keep no other from coming or from
 * being shown: without an id it is none, and members of another kind are left out.
 */
export function readServiceNote(answer: unknown): NoteRecord | undefined {
  if (!isRecord(answer) || !isText(answer.noteId) || answer.noteId === '') return undefined;
  dropOdd(answer, KINDS);
  if (isText(answer.color)) answer.color = toColorName(answer.color as string);
  return answer;
}

/** Other programs may write a colour's other name, or its code. */
function toColorName(given: string): string {
  const wanted = given.toLowerCase();
  const color = AnnotationConstants.annotationColors.find(({ colorName, anotherName, colorCode }) =>
    [colorName, anotherName, colorCode].some((name) => name?.toLowerCase() === wanted),
  );
  return color?.colorName ?? given;
}

function isContentEntry({ type, content }: Answered): boolean {
  if (!isRecord(content)) return false;
  if (type === 'paragraph') return isPieces(content.contentList);
  if (type === 'media')
    return MEDIA_TEXTS.every((name) => typeof content[name] !== 'object' || isPieces(content[name] ?? []));
  return (type !== 'text' && type !== 'mathml') || isText(content.text);
}

function isPieces(value: unknown): boolean {
  return isListOf(({ text }) => text === undefined || isText(text))(value);
}

function isListOf(isFit: (entry: Answered) => boolean): (value: unknown) => boolean {
  return (value) => Array.isArray(value) && value.every((entry) => isRecord(entry) && isFit(entry));
}

function hasKinds(kinds: Kinds): (value: unknown) => boolean {
  return (value) => isRecord(value) && dropOdd(value, kinds);
}

function dropOdd(record: Answered, kinds: Kinds): true {
  for (const [name, isFit] of Object.entries(kinds)) {
    if (record[name] !== undefined && !isFit(record[name])) delete record[name];
  }
  return true;
}
