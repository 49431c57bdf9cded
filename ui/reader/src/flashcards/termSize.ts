/** By the letters of the longest word, which must fit on the card. */
const SIZES = [
  { upTo: 12, name: 'text-default' },
  { upTo: 14, name: 'text-large' },
  { upTo: 17, name: 'text-medium' },
  { upTo: 25, name: 'text-small' },
  { upTo: 31, name: 'text-smaller' },
] as const;

export function findTermSize(term: string): string {
  const longest = Math.max(...term.split(' ').map(({ length }) => length));
  return SIZES.find(({ upTo }) => longest <= upTo)?.name ?? 'text-x-small';
}
