export function isStringInArray(text: string, texts: readonly string[]): boolean {
  return texts.includes(text);
}

export function isFunction(value: unknown): boolean {
  return typeof value === 'function';
}

/** The text at a dotted path of the record; false when nothing is there. */
export function getObjectText(record: unknown, path: string): string | false {
  const segments = path.split('.');
  if (segments[0] === '') segments.shift();
  let value = record;
  for (const segment of segments) {
    if (value === null || value === undefined) return false;
    value = (value as Record<string, unknown>)[segment];
  }
  return value ? String(value as string | number) : false;
}

export function getKeyByValue(record: Readonly<Record<string, unknown>>, value: unknown): string | null {
  const wanted = String(value).toLowerCase();
  return Object.keys(record).find((key) => String(record[key]).toLowerCase() === wanted) ?? null;
}

interface Branch<Item> {
  subtopic?: Item[];
}

/**
 * Keeps the leaves that pass the test, and the branches that still hold one; `flatten` gives the leaves
 * alone. Branches are changed, not copied.
 */
export function filterLeafItem<Item extends object>(
  tree: Item | Item[],
  test: (item: Item, index?: number) => boolean,
  flatten = false,
): Item | Item[] {
  if (typeof test !== 'function' || !tree) return tree;
  if (!Array.isArray(tree) || tree.length === 0) return test(tree as Item) ? [tree as Item] : [];
  return tree.flatMap((item, index) => {
    const branch = item as Branch<Item>;
    if (!branch.subtopic?.length) return test(item, index) ? [item] : [];
    const kept = filterLeafItem(branch.subtopic, test, flatten) as Item[];
    if (kept.length === 0 || flatten) return kept;
    branch.subtopic = kept;
    return [item];
  });
}

export function sortDates<Item extends { creationTime: string | number }>(
  list: Item[],
  order: string,
): Item[] {
  return sortByTime(list, order, (item) => item.creationTime);
}

export function sortOnUpdatedTime<Item extends { updatedTime: string | number }>(
  list: Item[] | undefined,
  order: string,
): Item[] | undefined {
  return list && sortByTime(list, order, (item) => item.updatedTime);
}

/** Ascending for every order. */
export function sortNumbers<Item extends object>(list: Item[], _order: string, field: keyof Item): Item[] {
  return list.sort((a, b) => Number.parseInt(String(a[field]), 10) - Number.parseInt(String(b[field]), 10));
}

/** By the field's text in the order of the page's language; texts that count as equal there by their letters. */
export function sortList<Item extends object>(list: Item[], order: string, field: keyof Item): Item[] {
  const texts = new Map(list.map((item) => [item, toSortText(item[field])]));
  const textOf = (item: Item) => texts.get(item) ?? '';
  list.sort((a, b) => (textOf(a) < textOf(b) ? -1 : Number(textOf(a) > textOf(b))));
  list.sort((a, b) => textOf(a).localeCompare(textOf(b)));
  return order === 'DESC' ? list.reverse() : list;
}

function toSortText(value: unknown): string {
  return String((value ?? '') as string | number)
    .replaceAll(/\u200B|\u200C|\u200D|\uFEFF/g, '')
    .toLowerCase();
}

function sortByTime<Item>(list: Item[], order: string, timeOf: (item: Item) => string | number): Item[] {
  const sign = order === 'ascending' ? 1 : -1;
  return list.sort((a, b) => sign * (new Date(timeOf(a)).getTime() - new Date(timeOf(b)).getTime()));
}
