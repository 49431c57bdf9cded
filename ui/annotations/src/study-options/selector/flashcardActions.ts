import { AnnotationConstants, AnnotationUtil } from '../../library/index.ts';
import { AnnotationPayloadUtil } from '../../notes/index.ts';
import { ContentSelectorAnalytics } from '../analytics/contentSelectorAnalytics.ts';
import type { AnnotationInHand } from '../menu/annotationInHand.ts';
import { closeDialog, describeSelection, type Selector, stamp, store, withStoredId } from './selector.ts';

const { flashcard: FLASHCARD } = AnnotationConstants.annotationTypes;

/** Opens the card in hand, or begins one for the words in hand, which may be highlighted as well. */
export function handleCardOpen(selector: Selector): void {
  const { annotation } = selector.state;
  const isCard = annotation.annotationType === FLASHCARD;
  selector.change({
    show: false,
    dialog: 'flashcard',
    annotation: isCard ? withStoredId(selector) : createCard(selector),
  });
}

/** The editor closes once the card is stored. */
export function handleSaveCard(selector: Selector, sides: Record<string, unknown>): void {
  const { annotation } = selector.state;
  const flashcard = { ...annotation.flashcard, ...sides };
  const edited = { ...annotation, flashcard, updatedTime: AnnotationPayloadUtil.getTime() };
  store(selector, edited, (stored) => {
    closeDialog(selector);
    const { annotationClient: client, additionalGaData: extra } = selector.props;
    const action = annotation.id === undefined ? 'Create Flashcard' : 'Edit Flashcard';
    ContentSelectorAnalytics.analyticsEventFlashcard({ action, annotation: stored, client, extra });
  });
}

function createCard(selector: Selector): AnnotationInHand {
  const { id, highlight, selectedText } = selector.state.annotation;
  const { color, char } = AnnotationUtil.getFlashcardType();
  const card: AnnotationInHand = {
    ...(id === undefined ? describeSelection(selector) : { ...stamp(selector), highlight, selectedText }),
    color,
    char,
    annotationType: FLASHCARD,
    shareable: false,
  };
  const { courseId } = selector.props.annotationClient;
  return { ...card, flashcard: AnnotationPayloadUtil.getFlashcardData(card, courseId) };
}
