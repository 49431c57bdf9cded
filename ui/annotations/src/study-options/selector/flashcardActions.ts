import { AnnotationConstants, AnnotationUtil } from '../../library/index.ts';
import { AnnotationPayloadUtil } from '../../notes/index.ts';
import { ContentSelectorAnalytics } from '../analytics/contentSelectorAnalytics.ts';
import type { AnnotationInHand } from '../menu/annotationInHand.ts';
import {
  closeEditor,
  describeSelection,
  type OpenEditor,
  type Selector,
  stamp,
  store,
  withStoredId,
} from './selector.ts';

const { flashcard: FLASHCARD } = AnnotationConstants.annotationTypes;

/** Opens the card in hand, or begins one for the words in hand, which may be highlighted as well. */
export function handleCardOpen(selector: Selector): void {
  const isCard = selector.state.annotation.annotationType === FLASHCARD;
  const annotation = isCard ? withStoredId(selector) : createCard(selector);
  selector.change({ show: false, editor: { kind: 'flashcard', annotation } });
}

/** The editor closes once the card is stored. */
export function handleSaveCard(selector: Selector, editor: OpenEditor, sides: Record<string, unknown>): void {
  const { annotation } = editor;
  const flashcard = { ...annotation.flashcard, ...sides };
  const edited = { ...annotation, flashcard, updatedTime: AnnotationPayloadUtil.getTime() };
  store(selector, edited, (stored) => {
    closeEditor(selector, editor);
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
