type SearchRecord = Record<string, unknown>;

/** Tells where the fields of a search answer are, each by its path. */
export interface SearchFieldMap {
  count: string;
  searchResults: string;
  type: string;
  /** For each result type, the fields of its results. */
  [resultType: string]: string | Record<string, string>;
}

export interface SearchData {
  count: unknown;
  searchResults: SearchRecord[];
}

/** Follows the keys of a path; the first missing or false-like value on the way is the answer. */
export function getValue(path: string | readonly string[], record: unknown, separator = '.'): unknown {
  const keys = typeof path === 'string' ? path.split(separator) : path;
  let value = record;
  for (const key of keys) {
    if (!value) return value;
    value = (value as SearchRecord)[key];
  }
  return value;
}

export function formatSearchData(answer: SearchRecord, map: SearchFieldMap): SearchData {
  const entries = (answer[map.searchResults] ?? []) as SearchRecord[];
  const searchResults = entries.map((entry) => {
    const type = getValue(map.type, entry);
    const fields = typeof type === 'string' && Object.hasOwn(map, type) ? map[type] : undefined;
    const result: SearchRecord = { type };
    if (typeof fields === 'object') {
      for (const [key, path] of Object.entries(fields)) result[key] = getValue(path, entry);
    }
    return result;
  });
  searchResults.sort((a, b) => (Number(b.score) || 0) - (Number(a.score) || 0));
  return { count: answer[map.count], searchResults };
}
