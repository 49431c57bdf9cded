import { DEFAULT_TAB_LIST, type TabRecord } from '../constants.ts';

/** The style set of a host kind, "dalvo" or "ereader" in any letter case, else the fallback's. */
export function getSyllabusStyles<Styles>(
  host: unknown,
  providers: Readonly<Record<string, (() => Styles) | null | undefined>>,
  fallback: () => Styles,
): Styles {
  const kind = typeof host === 'string' ? host.toLowerCase() : '';
  const provider = Object.hasOwn(providers, kind) ? providers[kind] : null;
  return (provider ?? fallback)();
}

export function getTabIndexById(id: string, tabs = DEFAULT_TAB_LIST, fallback = -1): number {
  return tabs.find((tab) => tab.id === id)?.index ?? fallback;
}

export function isTabIdAtIndex(id: string, index: number, tabs: readonly TabRecord[] = DEFAULT_TAB_LIST) {
  return tabs.some((tab) => tab.index === index && tab.id === id);
}

export function mapAssignmentForEdit<Id>(
  assignment?: { id?: Id; title?: string | null; date?: string | null } | null,
) {
  if (!assignment) return null;
  const { id, title, date } = assignment;
  return { id, title, date, type: 'homework', chapters: [] };
}

/** The width of one card in a row of as many as there is room for. */
export function getItemWidth(width = 1024, gap = 12): string {
  const columns = [1296, 820, 500].filter((least) => width >= least).length + 1;
  return `${(width - gap * (columns - 1)) / columns}px`;
}
