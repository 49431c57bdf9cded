import type { MarkupElement, MarkupNode } from './readMarkup.ts';

export function firstChild(tagName: string, parent: MarkupElement): MarkupElement | undefined {
  return getElements(tagName, parent.children)?.[0];
}

/** The elements of that name, or nothing when there are none. */
export function getElements(
  tagName: string,
  nodes: readonly MarkupNode[] | MarkupNode,
): MarkupElement[] | undefined {
  const found = [nodes]
    .flat()
    .filter((node): node is MarkupElement => typeof node === 'object' && node.tagName === tagName);
  return found.length > 0 ? found : undefined;
}

/** The attributes that have a value, under new names where such are given at the same place. */
export function parseAttributes<Name extends string>(
  names: readonly Name[],
  element: MarkupElement,
): Partial<Record<Name, string>>;
export function parseAttributes<Name extends string>(
  names: readonly string[],
  element: MarkupElement,
  newNames: readonly Name[],
): Partial<Record<Name, string>>;
export function parseAttributes(
  names: readonly string[],
  element: MarkupElement,
  newNames: readonly string[] = [],
): Record<string, string> {
  return Object.fromEntries(
    names.flatMap((name, index) => {
      const value = element.attributes[name];
      return value ? [[newNames[index] || name, value]] : [];
    }),
  );
}

export function parseEach<Item>(
  tagName: string,
  parent: MarkupElement,
  parseOne: (element: MarkupElement) => Item | undefined,
): Item[] | undefined {
  return getElements(tagName, parent.children)?.flatMap((element) => parseOne(element) ?? []);
}

export function withoutGaps<Item extends object>(item: Item): Item {
  return Object.fromEntries(Object.entries(item).filter(([, value]) => value !== undefined)) as Item;
}
