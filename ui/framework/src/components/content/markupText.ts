const ESCAPES: [sign: string, escape: string][] = [
  // The ampersand comes first, in both directions.
  ['&', '&amp;'],
  ['<', '&lt;'],
  ['>', '&gt;'],
  ['"', '&quot;'],
  ["'", '&#039;'],
];

export function escapeHtml(text: string): string {
  return ESCAPES.reduce((result, [sign, escape]) => result.replaceAll(sign, escape), text);
}

/** Values other than texts come back as they are. */
export function unEscapeHtml<Value>(text: Value): Value;
export function unEscapeHtml(text: unknown): unknown {
  if (typeof text !== 'string') return text;
  return ESCAPES.reduce((result, [sign, escape]) => result.replaceAll(escape, sign), text);
}

/** The text that a reader sees of some markup. */
export function unescapeHtmlStr(markup: string): string {
  return parseMarkup(markup).textContent;
}

export function stripHtml(markup?: string | null): string {
  if (!markup) return '';
  const text = markup.includes('</math>') ? withoutTags(markup).split('&nbsp')[0]! : markup;
  return withoutTags(unescapeHtmlStr(text));
}

/** Puts MathML back in the place of formulas that a service has already drawn. */
export function getMathMlFromCompliedText(markup: string): string {
  const body = parseMarkup(markup);
  let isChanged = false;
  for (const expression of body.querySelectorAll('.mathml-expression')) {
    const mathml = expression.querySelector('[data-mathml]')?.getAttribute('data-mathml');
    if (!mathml || !body.contains(expression)) continue;
    expression.outerHTML = mathml;
    isChanged = true;
  }
  return isChanged ? body.innerHTML : markup;
}

/** Markup whose links and pictures lead to the same places when another document shows it. */
export function completeAddresses(markup: string, base: string): string {
  if (!/\s(?:href|src)\s*=/i.test(markup)) return markup;
  const body = parseMarkup(markup);
  for (const name of ['href', 'src']) {
    for (const element of body.querySelectorAll(`[${name}]`)) {
      const address = URL.parse(element.getAttribute(name)!, base);
      if (address) element.setAttribute(name, address.href);
    }
  }
  return body.innerHTML;
}

/** What begins like a tag and never ends is text, and so is the sign of a comparison. */
function withoutTags(text: string): string {
  return text.replace(/<(?=[a-z/!?])[^>]*(?:>|$)/gi, (tag) => (tag.endsWith('>') ? '' : tag));
}

/** Fills an element, also one of an XHTML page, where assigned markup would have to be XML. */
export function writeMarkup(element: Element, markup: string): void {
  const page = element.ownerDocument;
  element.replaceChildren(...[...parseMarkup(markup).childNodes].map((node) => page.importNode(node, true)));
}

/** Parses into a document of its own, where nothing loads or runs. */
function parseMarkup(markup: string): HTMLElement {
  // Blanks at the beginning belong to the text only once the body has begun.
  return new DOMParser().parseFromString(`<body>${markup}`, 'text/html').body;
}
