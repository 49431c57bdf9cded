import mathFont from '@fontsource/noto-sans-math/files/noto-sans-math-latin-400-normal.woff2?url';

const MATHML = 'http://www.w3.org/1998/Math/MathML';

/** Brackets and roots grow only in a font that says how. Any style of the book counts more. */
const FONT = `
@font-face {
  font-family: 'Page Math';
  src: local('Cambria Math'), local('STIX Two Math'), local('Latin Modern Math'), url('${mathFont}');
}
:where(math) { font-family: 'Page Math', math }`;

/** Each notation of an enclosed formula as the side or the line that it draws. */
const ENCLOSURES: Record<string, string> = {
  longdiv: 'border-top: 1px solid; border-inline-start: 1px solid; border-start-start-radius: 0 60%',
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

/**
 * Writes what the browser no longer knows of MathML in terms that it does: without that, brackets, frames and
 * long divisions vanish without a word.
 */
export function mendMath(page: Document): void {
  if (page.getElementsByTagNameNS(MATHML, 'math').length === 0) return;
  const style = page.createElementNS('http://www.w3.org/1999/xhtml', 'style');
  style.textContent = FONT;
  page.head?.prepend(style);
  const elements = [...page.querySelectorAll('mfenced, menclose, mlongdiv')].filter(
    ({ namespaceURI }) => namespaceURI === MATHML,
  );
  // The innermost come first: what is moved into a new element is mended already.
  for (const element of elements.toReversed()) {
    if (element.localName === 'mfenced') writeFence(element);
    else if (element.localName === 'menclose') drawEnclosure(element as MathMLElement);
    else writeLongDivision(element);
  }
}

function writeFence(fence: Element): void {
  const { ownerDocument: page } = fence;
  const separators = (fence.getAttribute('separators') ?? ',').match(/\S/gu) ?? [];
  const content = [...fence.children].flatMap((child, place) => {
    // The last separator stands for all that are missing.
    const sign = place > 0 && (separators[place - 1] ?? separators.at(-1));
    return sign ? [make(page, 'mo', { separator: 'true' }, sign), child] : [child];
  });
  const bracket = (sign: string, form: string) =>
    sign ? [make(page, 'mo', { fence: 'true', stretchy: 'true', form }, sign)] : [];
  const row = make(
    page,
    'mrow',
    {},
    ...bracket(fence.getAttribute('open') ?? '(', 'prefix'),
    make(page, 'mrow', {}, ...content),
    ...bracket(fence.getAttribute('close') ?? ')', 'postfix'),
  );
  copyAttributes(fence, row);
  fence.replaceWith(row);
}

/** The browser lays out an element that it doesn't know like any row, and draws its borders. */
function drawEnclosure(element: MathMLElement): void {
  const notations = (element.getAttribute('notation') ?? 'longdiv').split(/\s+/);
  const lines = notations.flatMap((notation) => {
    const direction = STRIKES[notation];
    return direction
      ? `linear-gradient(${direction}, transparent calc(50% - 0.6px), currentcolor 50%, transparent calc(50% + 0.6px))`
      : [];
  });
  const styles = notations.flatMap((notation) => ENCLOSURES[notation] ?? []);
  if (lines.length > 0) styles.push(`background-image: ${lines.join(', ')}`);
  element.style.cssText += `;padding: 0.15em 0.25em;${styles.join(';')}`;
}

/** Divisor, result and the rows of the calculation, as they are written by hand. */
function writeLongDivision(division: Element): void {
  const { ownerDocument: page } = division;
  const [divisor, result, ...steps] = division.children;
  if (!divisor || !result) return;
  const rows = steps.flatMap((step) => (step.localName === 'msgroup' ? [...step.children] : [step]));
  const cell = (style: string, ...content: Element[]) => make(page, 'mtd', { style }, ...content);
  const [dividend, ...rest] = rows;
  const lines = [
    [cell(''), cell(RIGHT, result)],
    [cell(RIGHT, divisor), cell(`${RIGHT}; ${ENCLOSURES.longdiv}`, ...(dividend ? [dividend] : []))],
    ...rest.map((row) =>
      row.localName === 'msline' ? [cell(''), cell('border-top: 1px solid')] : [cell(''), cell(RIGHT, row)],
    ),
  ];
  const table = make(page, 'mtable', {}, ...lines.map((cells) => make(page, 'mtr', {}, ...cells)));
  copyAttributes(division, table);
  division.replaceWith(table);
}

const RIGHT = 'text-align: right';

function make(
  page: Document,
  name: string,
  attributes: Record<string, string>,
  ...content: (Element | string)[]
): Element {
  const element = page.createElementNS(MATHML, name);
  for (const [attribute, value] of Object.entries(attributes)) {
    if (value) element.setAttribute(attribute, value);
  }
  element.append(...content);
  return element;
}

/** Links lead to an element by its id, and books style it by its class. */
function copyAttributes(from: Element, to: Element): void {
  for (const name of ['id', 'class', 'href', 'mathcolor', 'mathbackground']) {
    const value = from.getAttribute(name);
    if (value !== null) to.setAttribute(name, value);
  }
}
