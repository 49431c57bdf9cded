import mathFont from '@fontsource/noto-sans-math/files/noto-sans-math-latin-400-normal.woff2?url';

import { MATHML, makeMath, replaceMath } from './mathElements.ts';
import { writeLetters } from './mathLetters.ts';
import { DIVISION_CORNER, dressTable, writeLongDivision, writeStack } from './mathTables.ts';
import { addFirstRules } from './pageRules.ts';

/** Brackets and roots grow only in a font that says how. Any style of the book counts more. */
const FONT = `
@font-face {
  font-family: 'Page Math';
  src: local('Cambria Math'), local('STIX Two Math'), local('Latin Modern Math'), url('${mathFont}');
}
:where(math) { font-family: 'Page Math', math }`;

/** Each notation of an enclosed formula as the side or the line that it draws. */
const ENCLOSURES: Record<string, string> = {
  longdiv: DIVISION_CORNER,
  actuarial: 'border-top: 1px solid; border-inline-end: 1px solid',
  radical: 'border-top: 1px solid; border-inline-start: 1px solid',
  box: 'border: 1px solid',
  roundedbox: 'border: 1px solid; border-radius: 0.4em',
  circle: 'border: 1px solid; border-radius: 50%',
  left: 'border-left: 1px solid',
  right: 'border-right: 1px solid',
  top: 'border-top: 1px solid',
  bottom: 'border-bottom: 1px solid',
  madruwb: 'border-right: 1px solid; border-bottom: 1px solid',
};

/** Lines through the formula, by their angle. */
const STRIKES: Record<string, string> = {
  updiagonalstrike: 'to bottom right',
  downdiagonalstrike: 'to bottom left',
  verticalstrike: 'to right',
  horizontalstrike: 'to bottom',
};

/** How each is written that the browser doesn't know, or only in part. */
const WRITERS: Record<string, (element: Element) => void> = {
  mfenced: writeFence,
  menclose: drawEnclosure,
  mfrac: writeBevelledFraction,
  mtable: dressTable,
  mstack: writeStack,
  mlongdiv: writeLongDivision,
  mi: writeLetters,
  mn: writeLetters,
  mo: writeLetters,
  mtext: writeLetters,
};

/**
 * Writes what the browser no longer knows of MathML in terms that it does: without that, brackets, frames, bold
 * vectors and long divisions vanish without a word.
 */
export function mendMath(page: Document): void {
  const elements = [...page.getElementsByTagNameNS(MATHML, '*')];
  if (elements.length === 0) return;
  addFirstRules(page, FONT);
  // The innermost come first: what is moved into a new element is mended already.
  for (const element of elements.toReversed()) WRITERS[element.localName]?.(element);
}

function writeFence(fence: Element): void {
  const { ownerDocument: page } = fence;
  const separators = (fence.getAttribute('separators') ?? ',').match(/\S/gu) ?? [];
  const content = [...fence.children].flatMap((child, place) => {
    // The last separator stands for all that are missing.
    const sign = place > 0 && (separators[place - 1] ?? separators.at(-1));
    return sign ? [makeMath(page, 'mo', { separator: 'true' }, sign), child] : [child];
  });
  const bracket = (sign: string, form: string) =>
    sign ? [makeMath(page, 'mo', { fence: 'true', stretchy: 'true', form }, sign)] : [];
  const row = makeMath(
    page,
    'mrow',
    {},
    ...bracket(fence.getAttribute('open') ?? '(', 'prefix'),
    makeMath(page, 'mrow', {}, ...content),
    ...bracket(fence.getAttribute('close') ?? ')', 'postfix'),
  );
  replaceMath(fence, row);
}

/** The browser lays out an element that it doesn't know like any row, and draws its borders. */
function drawEnclosure(element: Element): void {
  const notations = (element.getAttribute('notation') ?? 'longdiv').split(/\s+/);
  const lines = notations.flatMap((notation) => {
    const direction = STRIKES[notation];
    return direction
      ? `linear-gradient(${direction}, transparent calc(50% - 0.6px), currentcolor 50%, transparent calc(50% + 0.6px))`
      : [];
  });
  const styles = notations.flatMap((notation) => ENCLOSURES[notation] ?? []);
  if (lines.length > 0) styles.push(`background-image: ${lines.join(', ')}`);
  (element as MathMLElement).style.cssText += `;padding: 0.15em 0.25em;${styles.join(';')}`;
}

function writeBevelledFraction(fraction: Element): void {
  const [above, below] = fraction.children;
  if (fraction.getAttribute('bevelled') !== 'true' || !above || !below) return;
  const { ownerDocument: page } = fraction;
  replaceMath(fraction, makeMath(page, 'mrow', {}, above, makeMath(page, 'mo', {}, '/'), below));
}
