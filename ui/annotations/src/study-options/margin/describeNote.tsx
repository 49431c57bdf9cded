import { RichText } from '@velmora/framework/content';
import type { ReactNode } from 'react';

import {
  AnnotationConstants,
  type ContentEntry,
  type SimpleEntry,
  type TransferredAnnotation,
} from '../../library/index.ts';
import type { useText } from '../texts/index.ts';

/** What a note of the text is about. Words are shown as they are; formulas are markup. */
export function describeNote(
  { annotationType, selectedText, highlight }: TransferredAnnotation,
  say: ReturnType<typeof useText>,
): ReactNode {
  if (annotationType === AnnotationConstants.annotationTypes.flashcard) {
    return join(say('openFlashcard'), selectedText);
  }
  // Other devices store notes without it.
  const first = highlight.content?.[0];
  if (first?.type === 'media') {
    return say(first.content.type === 'video' ? 'openNoteForVideo' : 'openNoteForImage');
  }
  const pieces = readPieces(first);
  return pieces ? join(say('openNoteFor'), pieces) : join(say('openNote'), selectedText);
}

function readPieces(entry: ContentEntry | undefined): ReactNode {
  if (entry?.type === 'mathml') return <RichText markup={entry.content.text} isMath />;
  if (entry?.type !== 'paragraph') return undefined;
  // The pieces of a passage have no ids, and never change places.
  return entry.content.contentList.map((piece, place) => <Piece key={place} piece={piece} />);
}

function Piece({ piece: { type, text } }: { piece: SimpleEntry }) {
  if (type === 'text') return text;
  return (
    <>
      {' '}
      <RichText markup={text} isMath />
    </>
  );
}

function join(label: string, quoted: ReactNode): ReactNode {
  return quoted ? (
    <>
      {label} "{quoted}"
    </>
  ) : (
    label
  );
}
