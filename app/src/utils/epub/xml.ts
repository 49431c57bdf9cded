import type { Attributes } from './epubData.ts';

const NAMESPACES: Record<string, string> = {
  dc: 'http://purl.org/dc/elements/1.1/',
  epub: 'http://www.idpf.org/2007/ops',
  opf: 'http://www.idpf.org/2007/opf',
};

const OWN_ENTITIES = new Set(['amp', 'lt', 'gt', 'quot', 'apos']);

/** Reads an XML document; fails with the browser's message when it is not well-formed. */
export function parseXml(text: string): Document {
  // The declaration is done with once the bytes are text, and not every version of it is accepted.
  const content = resolveHtmlEntities(text.replace(/^\uFEFF?<\?xml\s[^?]*\?>/, ''));
  const asWritten = tryParse(content);
  if (!asWritten.failure) return asWritten.document;
  const { document, failure } = tryParse(declarePrefixes(content));
  if (failure) throw new Error(failure);
  return document;
}

/** Reads a page or a navigation document, which browsers show as HTML where it is no sound XML. */
export function parseMarkup(text: string): Document {
  try {
    return parseXml(text);
  } catch {
    return new DOMParser().parseFromString(text, 'text/html');
  }
}

/** Child elements; with a name, those of that name in the parent's namespace or under the same prefix. */
export function childrenOf(parent: Element, name?: string): Element[] {
  const children: Element[] = [];
  // Overlays hold tens of thousands of elements, over which the live list of children is slow.
  for (let child = parent.firstElementChild; child; child = child.nextElementSibling) {
    if (name === undefined || (child.localName === name && isRelated(child, parent))) children.push(child);
  }
  return children;
}

function isRelated(child: Element, parent: Element): boolean {
  return (
    child.namespaceURI === parent.namespaceURI || child.prefix === null || child.prefix === parent.prefix
  );
}

export function attributesOf(element: Element): Attributes {
  const attributes: Attributes = {};
  for (const name of element.getAttributeNames()) attributes[name] = element.getAttribute(name) ?? '';
  return attributes;
}

function tryParse(text: string): { document: Document; failure?: string } {
  const document = new DOMParser().parseFromString(text, 'application/xml');
  const report = document.getElementsByTagNameNS('http://www.w3.org/1999/xhtml', 'parsererror')[0];
  // The browser's report stands around the message that matters.
  const message = report?.querySelector('div')?.textContent ?? report?.textContent;
  return report ? { document, failure: message?.trim() || 'The document is not well-formed.' } : { document };
}

/**
 * Navigation documents name characters as HTML does, which XML knows of only through a document type. An "&" that
 * begins no name is meant as it stands.
 */
function resolveHtmlEntities(text: string): string {
  if (!text.includes('&')) return text;
  const reader = document.createElement('textarea');
  return text.replace(
    /<!\[CDATA\[.*?(?:\]\]>|$)|&(?:([A-Za-z][\w.-]*);|(?!#\w+;))/gs,
    (found, name?: string) => {
      if (found === '&') return '&amp;';
      if (name === undefined || OWN_ENTITIES.has(name)) return found;
      reader.innerHTML = found;
      return reader.value === '<' || reader.value === '&' ? found : reader.value;
    },
  );
}

/** Binds the prefixes that a document uses without having declared them: readers by name never missed them. */
function declarePrefixes(text: string): string {
  const used = new Set(
    [...text.matchAll(/[<\s]([A-Za-z_][\w.-]*):[\w.-]+/g)].map(([, prefix]) => prefix ?? ''),
  );
  const missing = [...used].filter((prefix) => !/^xml/i.test(prefix) && !text.includes(`xmlns:${prefix}`));
  const declarations = missing.map((prefix) => ` xmlns:${prefix}="${NAMESPACES[prefix] ?? `urn:${prefix}`}"`);
  return text.replace(/<[A-Za-z_][\w.:-]*/, (start) => start + declarations.join(''));
}
