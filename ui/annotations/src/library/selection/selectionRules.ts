import {
  closestFigure,
  closestFormula,
  closestPlayer,
  closestReadingArea,
  findFigureEnd,
  formulaTwin,
} from '../page/contentElements.ts';
import { getNodesInRange } from '../page/contentWalk.ts';

const ASSESSMENTS =
  '.figureVavAssessmentItem, .vavAssessmentItem, .figureAssessmentItem, .assessmentItem, .assessment, ' +
  '.assessementContainerBanner, .tellorQuestion, .learnosity-tools';
const HIGHLIGHT = '.annotator-hl[data-annotation-type="highlight"]';

/** Whether a selection or a click lies in the text of the book. */
export function checkSelectionSource(place: Range | Element): boolean {
  return closestReadingArea('startContainer' in place ? place.startContainer : place) !== null;
}

export function checkSelectionHasMedia(range: Range): boolean {
  return getNodesInRange(range).some(({ kind }) => kind === 'image' || kind === 'video');
}

/** Whether words of the page's text are selected: those of drawings, players and page numbers can't be kept. */
export function checkSelectionHasWords(range: Range): boolean {
  return getNodesInRange(range).some(
    ({ kind, node, from, to }) =>
      kind === 'mathml' || (kind === 'text' && node.data.slice(from, to).trim() !== ''),
  );
}

export function checkSelectionHasAssessment(range: Range): boolean {
  const page = range.startContainer.ownerDocument!;
  const selected = trimBlanks(range);
  return [...page.querySelectorAll(ASSESSMENTS)].some((item) => selected.intersectsNode(item));
}

/** Words that a player shows, such as a transcript, are there to be copied; only the player as a whole is marked. */
export function checkSelectionInPlayer({ commonAncestorContainer }: Range): boolean {
  return closestPlayer(commonAncestorContainer) !== null;
}

/** Whether any of the selected words is highlighted already. */
export function checkSelectionHasOverlap(range: Range): boolean {
  return getNodesInRange(range).some(({ node }) => node.parentElement?.closest(HIGHLIGHT));
}

/** A page that an overlay of the reader shows enlarged has no tools. */
export function checkSelectionFromLightbox(view: Window): boolean {
  return Boolean(view.frameElement?.closest('[role="dialog"]'));
}

/** Takes in the whole of the figures in which a range starts and ends. */
export function widenToFigures(range: Range): void {
  const [first, last] = [closestFigure(range.startContainer), closestFigure(range.endContainer)];
  if (first) range.setStart(first, 0);
  if (last) range.setEndAfter(findFigureEnd(last));
}

/** Takes in the whole of the formulas in which a range starts and ends. */
export function widenToFormulas(range: Range): void {
  const [first, last] = [closestFormula(range.startContainer), closestFormula(range.endContainer)];
  if (first) range.setStartBefore(first);
  if (last) range.setEndAfter(formulaTwin(last) ?? last);
}

/** Blanks between paragraphs belong to none of them: a triple click takes in those behind its own. */
export function trimBlanks(range: Range): Range {
  const seen = getNodesInRange(range).filter(
    ({ kind, node, from, to }) =>
      kind !== 'closed' && (kind !== 'text' || node.data.slice(from, to).trim() !== ''),
  );
  const [first, last] = [seen[0], seen.at(-1)];
  const trimmed = range.cloneRange();
  if (first?.kind === 'text') trimmed.setStart(first.node, first.from);
  else if (first) trimmed.setStartBefore(first.node);
  if (last?.kind === 'text') trimmed.setEnd(last.node, last.to);
  else if (last) trimmed.setEndAfter(last.node);
  return trimmed;
}
