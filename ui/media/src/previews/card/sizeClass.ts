type Rule = readonly [holds: (width: number, height: number) => boolean, sizeClass: string];

/** The first rule that holds names the size. */
const RULES: readonly Rule[] = [
  [(width, height) => height <= 200 && width < 300, 'size-100-177 size-width-less-than-447'],
  [(width, height) => height <= 250 && width < 350, 'size-188-300'],
  [(width, height) => height < 300 && width < 400, 'size-200-350'],
  [
    (width, height) => height === 250 && width === 400,
    'size-250-400 size-width-less-than-447 size-width-equal-to-400',
  ],
  [(width, height) => height < 300 && width < 480, 'size-250-400 size-width-less-than-447'],
  [(width, height) => height === 300 && width === 480, 'size-300-480 size-width-equal-to-480'],
  [(width, height) => height < 400 && width < 600, 'size-300-480'],
  [(width, height) => height < 500 && width < 680, 'size-400-600'],
  [(width, height) => height < 500 && width < 780, 'size-500-680'],
  [(width, height) => height < 900 && width <= 780, 'size-500-780'],
  [(width, height) => height >= 900 && width > 780, 'size-900-780'],
  [(width) => width > 780, 'size-mega-size size-900-780'],
];

/** How much room a player has, in the names that views and style sheets know. */
export function findSizeClass(width: number, height: number): string {
  return [
    RULES.find(([holds]) => holds(width, height))?.[1],
    width < 350 && 'size-width-less-than-350',
    width < 447 && 'size-width-less-than-447',
  ]
    .filter(Boolean)
    .join(' ');
}
