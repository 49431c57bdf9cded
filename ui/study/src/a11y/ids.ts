import { useCallback, useId, useMemo } from 'react';

/** One id for the life of a component. */
export const useLegacyId = useId;

/** Ids of the component's elements: `id('label')`. */
export function useA11yId(prefix: string): (suffix: string) => string {
  const id = useLegacyId();
  return useCallback((suffix) => [id, prefix, suffix].join('-'), [id, prefix]);
}

export function useA11yIdBatch(prefix: string, suffixes: readonly string[]): string[] {
  const toId = useA11yId(prefix);
  const key = suffixes.join('\n');
  return useMemo(() => key.split('\n').map(toId), [toId, key]);
}

export function getTabsTabId(id: string): string {
  return `${id}-tab`;
}

/** What of a component's properties is for screen readers. */
export function filterAriaProps<Props extends object>(props: Props): Partial<Props> {
  const own = Object.entries(props).filter(([name]) => name === 'role' || name.startsWith('aria-'));
  return Object.fromEntries(own) as Partial<Props>;
}
