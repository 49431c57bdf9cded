const XHTML = 'http://www.w3.org/1999/xhtml';

/** Adds rules of the reader's after a page's own. */
export function addRules(page: Document, rules: string, id?: string): void {
  (page.head ?? page.body)?.append(makeStyle(page, rules, id));
}

/** Adds rules before a page's own, so that any of those counts more. */
export function addFirstRules(page: Document, rules: string): void {
  page.head?.prepend(makeStyle(page, rules));
}

function makeStyle(page: Document, rules: string, id?: string): Element {
  // In pages that are XML, an element without a namespace styles nothing.
  const style = page.createElementNS(XHTML, 'style');
  if (id) style.id = id;
  style.textContent = rules;
  return style;
}
