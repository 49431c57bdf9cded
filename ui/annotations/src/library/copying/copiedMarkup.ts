import { unwrap } from '../drawing/highlightElements.ts';
import { ADDITIONS, formulasIn, MARKS, readFormula } from '../page/contentElements.ts';
import { getNodesInRange } from '../page/contentWalk.ts';
import { isSeen } from '../page/seenPieces.ts';
import type { CopyOptions, CopyResult } from './copyOptions.ts';

/** Players are among them: only the words of their buttons and their times would be copied. */
const NEVER_COPIED = `video, .velmora-component:is(.video, .audio), [role="tooltip"], script, style, ${ADDITIONS}`;
const HIDDEN = 'data-hidden-from-copies';
const LINE = '1px solid #cdcdcd';

/** A range's content for other programs: without the reader's marks and without what isn't to be copied. */
export function cloneContent(range: Range, options: CopyOptions): HTMLElement {
  const { body } = document.implementation.createHTMLDocument('');
  body.append(body.ownerDocument.importNode(cloneSeen(range), true));
  unwrap(body.querySelectorAll(MARKS));
  const { copyMath, copyImage, copyTable, copySnippet } = options;
  const unwanted = [NEVER_COPIED, !copyImage && 'img', !copyTable && 'table', !copySnippet && 'code'];
  for (const element of body.querySelectorAll(unwanted.filter(Boolean).join(', '))) element.remove();
  if (!copyMath) for (const formula of formulasIn(body)) formula.remove();
  completeTable(body);
  completeSnippet(body, range);
  return body;
}

/** A copy has no layout that would tell what of it the page hides: that is marked before. */
function cloneSeen(range: Range): DocumentFragment {
  const hidden = getNodesInRange(range).flatMap(({ kind, node }) =>
    isSeen(node) ? [] : ((kind === 'text' ? node.parentElement : node) ?? []),
  );
  for (const element of hidden) element.setAttribute(HIDDEN, '');
  const content = range.cloneContents();
  for (const element of hidden) element.removeAttribute(HIDDEN);
  for (const element of content.querySelectorAll(`[${HIDDEN}]`)) element.remove();
  return content;
}

/** What kinds of content there are to copy. */
export function readContentTypes(content: HTMLElement): CopyResult['selectedContentTypes'] {
  const rest = content.cloneNode(true) as HTMLElement;
  const take = (elements: Iterable<Element>) => {
    const found = [...elements];
    for (const element of found) element.remove();
    return found.length > 0;
  };
  return {
    image: take(rest.querySelectorAll('img')),
    mathml: take(formulasIn(rest)),
    table: take(rest.querySelectorAll('table')),
    code: take(rest.querySelectorAll('code')),
    text: rest.textContent.trim() !== '',
  };
}

/** Writes out what other programs would not show as the page does. */
export function dressContent(content: HTMLElement, baseUrl: string): void {
  const page = content.ownerDocument;
  for (const emphasis of content.querySelectorAll('.emphasis')) {
    const italic = page.createElement('i');
    italic.append(...emphasis.childNodes);
    emphasis.replaceWith(italic);
  }
  for (const cell of content.querySelectorAll<HTMLElement>('table, thead, th, td')) {
    Object.assign(cell.style, { border: LINE, borderCollapse: 'collapse' });
    if (cell.matches('thead, th')) Object.assign(cell.style, { background: '#000000', color: '#FFFFFF' });
  }
  for (const formula of formulasIn(content)) {
    const { math } = readFormula(formula);
    const picture = math?.getAttribute('altimg');
    if (!math || !picture) {
      // Without a picture of it the formula itself says more than an empty frame.
      if (math) formula.replaceWith(page.importNode(math, true));
      continue;
    }
    const image = page.createElement('img');
    image.src = URL.canParse(picture, baseUrl) ? new URL(picture, baseUrl).href : picture;
    image.alt = math.getAttribute('alttext') ?? '';
    for (const side of ['height', 'width']) {
      const size = Number.parseFloat(math.getAttribute(`altimg-${side}`) ?? '');
      image.setAttribute(side, size ? String(size) : 'auto');
    }
    formula.replaceWith(image);
  }
}

/** Puts the pictures themselves in place of their addresses, which lead nowhere outside the reader. */
export async function embedImages(content: HTMLElement): Promise<void> {
  const embed = async (image: HTMLImageElement) => {
    const answer = await fetch(image.src);
    if (!answer.ok) return;
    const reader = new FileReader();
    const loaded = new Promise((resolve) => reader.addEventListener('loadend', resolve));
    reader.readAsDataURL(await answer.blob());
    await loaded;
    if (typeof reader.result === 'string') image.src = reader.result;
  };
  await Promise.allSettled([...content.querySelectorAll('img')].map(embed));
}

/** Rows and cells alone would be pasted as loose text. */
function completeTable(content: HTMLElement): void {
  const [first, last] = [content.firstElementChild, content.lastElementChild];
  const areBoth = (selector: string) => first?.matches(selector) && last?.matches(selector);
  const hasRows = areBoth('caption, colgroup, thead, tbody, tfoot, tr');
  if (!hasRows && !areBoth('td, th')) return;
  const page = content.ownerDocument;
  const table = page.createElement('table');
  const holder = hasRows ? table : table.appendChild(page.createElement('tr'));
  holder.append(...content.childNodes);
  content.append(table);
}

function completeSnippet(content: HTMLElement, { commonAncestorContainer: ancestor }: Range): void {
  const element = ancestor.nodeType === Node.ELEMENT_NODE ? (ancestor as Element) : ancestor.parentElement;
  if (!element?.matches('code, samp, code > *')) return;
  const page = content.ownerDocument;
  const code = page.createElement('code');
  code.append(...content.childNodes);
  content.append(page.createElement('pre'));
  content.firstElementChild!.append(code);
}
