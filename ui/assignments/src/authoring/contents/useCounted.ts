import { useCallback } from 'react';
import { useIntl } from 'react-intl';

/** Writes how many there are: "2 questions". Hosts that have no word for a single one get that for many. */
export function useCounted(): (count: number, many?: string, one?: string) => string {
  const { formatPlural } = useIntl();
  return useCallback(
    (count, many = '', one = many) => `${count} ${formatPlural(count) === 'one' ? one : many}`,
    [formatPlural],
  );
}
