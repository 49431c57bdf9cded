export const MATHML = 'http://www.w3.org/1998/Math/MathML';

export function makeMath(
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
export function replaceMath(old: Element, element: Element): void {
  for (const name of ['id', 'class', 'href', 'mathcolor', 'mathbackground']) {
    const value = old.getAttribute(name);
    if (value !== null) element.setAttribute(name, value);
  }
  old.replaceWith(element);
}
