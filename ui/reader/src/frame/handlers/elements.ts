const XLINK = 'http://www.w3.org/1999/xlink';

/** The full address to which an element leads, itself or by the link around it. */
export function addressOf(element: Element): string | undefined {
  const link = element.closest('a, area');
  // Links of drawings keep their address in an attribute of their own.
  const address = link?.getAttribute('href') ?? link?.getAttributeNS(XLINK, 'href');
  if (typeof address !== 'string' || !URL.canParse(address, document.baseURI)) return undefined;
  return new URL(address, document.baseURI).href;
}

export function splitAddress(address: string): [document: string, fragment: string] {
  const [path = '', fragment = ''] = address.split('#');
  try {
    return [path, decodeURIComponent(fragment)];
  } catch {
    return [path, fragment];
  }
}

/** The element of this very page to which the address leads. */
export function findTarget(address: string): Element | null {
  const [path, fragment] = splitAddress(address);
  return fragment && path === splitAddress(document.URL)[0] ? document.getElementById(fragment) : null;
}

/** From the start of the page. */
export function placeOf(element: Element): { left: number; top: number } {
  const { left, top } = element.getBoundingClientRect();
  return { left: left + scrollX, top: Math.max(top + scrollY, 0) };
}

/** As it is seen; texts of drawings and lone texts have no other form. */
export function textOf(node: Node | null | undefined): string {
  return ((node as HTMLElement | null)?.innerText ?? node?.textContent ?? '').trim();
}

/** Leaves the words of a copy without the marks of notes, which are buttons in the page alone. */
export function unwrapMarks(copy: Element): void {
  for (const mark of copy.querySelectorAll('.annotator-hl')) mark.replaceWith(...mark.childNodes);
}
