import { htmlspecialcharsDecode } from './htmlspecialcharsDecode.ts';
import type {
  AnswerOverlay,
  ConceptCheck,
  ConceptCheckAnswer,
  MarkupButton,
  ShapeKind,
} from './interactiveMarkup.ts';
import { getElements, parseAttributes, parseEach, withoutGaps } from './markupElements.ts';
import type { MarkupElement, MarkupNode } from './readMarkup.ts';

const SHAPES: readonly ShapeKind[] = ['rectangle', 'circle', 'button'];

const BUTTON_ATTRIBUTES = [
  'xvalue',
  'yvalue',
  'width',
  'height',
  'fgcolor',
  'bgcolor',
  'border',
  'value',
  'prop',
  'backbtnseektime',
  'showTime',
  'endTime',
  'seektime',
  'showtime',
  'hidetime',
  'className',
  'endtime',
] as const;

export function parseConceptChecks(element: MarkupElement): ConceptCheck[] | undefined {
  return parseEach('conceptcheck', element, parseConceptCheck);
}

export function parseConceptCheck(element: MarkupElement): ConceptCheck | undefined {
  if (element.tagName !== 'conceptcheck') return undefined;
  const { question, ...attributes } = parseAttributes(
    ['mandatory', 'starttime', 'endtime', 'jumptime', 'question', 'videoheight', 'videowidth'],
    element,
  );
  return withoutGaps<ConceptCheck>({
    ...attributes,
    question: htmlspecialcharsDecode(question),
    answers: parseAnswers(element),
    buttons: getElements('button', element.children)?.map(parseButton),
  });
}

/** Answers in words; only a question without these is answered by clicking on shapes. */
export function parseAnswers(conceptCheck: MarkupElement): ConceptCheckAnswer[] | undefined {
  const answers = getElements('answer', conceptCheck.children)?.map(parseAnswer);
  if (!answers) return parseAnswersWithOverlay(conceptCheck.children);
  return answers.map((answer) =>
    withoutGaps({ ...answer, answerLabel: htmlspecialcharsDecode(answer.answerLabel) }),
  );
}

export function parseAnswer(element: MarkupElement): ConceptCheckAnswer {
  const names = ['answer', 'starttime', 'endtime', 'backbuttonseektime'];
  return parseAttributes(names, element, ['answerLabel', 'starttime', 'endtime', 'backbuttonseektime']);
}

/** One for each shape of the first kind that is there. */
export function parseAnswersWithOverlay(nodes: readonly MarkupNode[]): ConceptCheckAnswer[] | undefined {
  const kind = SHAPES.find((shape) => getElements(shape, nodes));
  return kind && getElements(kind, nodes)?.map((element) => parseShape(kind, element));
}

export function parseButton(element: MarkupElement): MarkupButton {
  return parseAttributes(BUTTON_ATTRIBUTES, element);
}

function parseShape(kind: ShapeKind, element: MarkupElement): ConceptCheckAnswer {
  const names = ['xvalue', 'yvalue', 'radius', 'xoffset', 'width', 'height'];
  const overlay: AnswerOverlay = parseAttributes(names, element, [
    'x',
    'y',
    'radius',
    'xoffset',
    'width',
    'height',
  ]);
  return {
    ...parseAttributes(['starttime', 'endtime', 'backbtnseektime'], element),
    overlay: { [kind]: overlay },
  };
}
