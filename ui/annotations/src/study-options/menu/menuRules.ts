import { AnnotationConstants } from '../../library/index.ts';
import { type AnnotationInHand, hasNoteText } from './annotationInHand.ts';
import type { StudyOptionsMenuProps } from './studyOptionsMenuProps.ts';

type Given = Pick<
  StudyOptionsMenuProps,
  'annotation' | 'showHighlights' | 'showNote' | 'showFlashcard' | 'showSearch' | 'showShare' | 'getServerId'
>;

const { highlight, flashcard } = AnnotationConstants.annotationTypes;

const isFresh = ({ char }: AnnotationInHand) => !char;
const isHighlight = ({ annotationType }: AnnotationInHand) => annotationType === highlight;

/** Which entries fit what is selected or tapped. */
export const menuRules = {
  showHiglight: ({ showHighlights, annotation }: Given): boolean =>
    Boolean(showHighlights) && (isFresh(annotation) || isHighlight(annotation)),

  showNoteCreateEdit: ({ showNote, annotation }: Given): boolean =>
    Boolean(showNote) && (isFresh(annotation) || isHighlight(annotation)),

  showFlashcardCreateEdit: ({ showFlashcard, annotation }: Given): boolean =>
    Boolean(showFlashcard) &&
    (isFresh(annotation) || isHighlight(annotation) || annotation.annotationType === flashcard),

  showSearch: ({ showSearch, annotation }: Given): boolean => Boolean(showSearch) && isFresh(annotation),

  showShare: (given: Given): boolean =>
    isChangeable(given) && Boolean(given.showShare) && !isFresh(given.annotation),

  /** A highlight without a note goes by a second click on its colour. */
  showDelete: (given: Given): boolean =>
    isChangeable(given) &&
    (given.annotation.shareable ? Boolean(given.showShare) : !isFresh(given.annotation)) &&
    hasNoteText(given.annotation),

  hasServerId: ({ annotation: { id }, getServerId }: Given): boolean =>
    Boolean(typeof id === 'number' ? getServerId?.(id) : id),
};

function isChangeable(given: Given): boolean {
  const { showHighlights, showNote, annotation } = given;
  return Boolean(showHighlights || showNote) && isHighlight(annotation) && menuRules.hasServerId(given);
}
