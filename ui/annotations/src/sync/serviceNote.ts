import { isRecord } from '@velmora/framework/values';

import type { NoteRecord } from './annotationRecord.ts';

type Answered = Record<string, unknown>;
type Kinds = Record<string, (value: unknown) => boolean>;

const isText = (value: unknown) => typeof value === 'string';

/** What lists and pages take for granted of a note that they show. */
const KINDS: Kinds = {
  annotationType: isText,
  color: isText,
  tags: (tags) => Array.isArray(tags) && tags.every((tag) => isRecord(tag) && isText(tag.tagName)),
  highlight: hasKinds({ noteText: isText, selectedText: isText, content: Array.isArray }),
  data: hasKinds({ title: isText }),
  flashcard: hasKinds({ term: isText, definition: isText }),
};

/**
 * A note as another program may have left it at the service. One odd note must keep no other from coming or from
 * being shown: without an id it is none, and members of another kind are left out.
 */
export function readServiceNote(answer: unknown): NoteRecord | undefined {
  if (!isRecord(answer) || !isText(answer.noteId) || answer.noteId === '') return undefined;
  dropOdd(answer, KINDS);
  return answer;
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
