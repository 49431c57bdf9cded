export interface ListKeyOptions {
  /** In which direction the list lies; both for entries that stand in rows. */
  arrows?: 'vertical' | 'horizontal' | 'both';
  /** From the last entry the arrows go on to the first. */
  isRound?: boolean;
  /** What an entry says, where letters lead to the next one that begins with them. */
  labelOf?: (place: number) => string;
}

const VERTICAL: Steps = { ArrowDown: 1, ArrowUp: -1 };
const HORIZONTAL: Steps = { ArrowRight: 1, ArrowLeft: -1 };
const STEPS = { vertical: VERTICAL, horizontal: HORIZONTAL, both: { ...VERTICAL, ...HORIZONTAL } };

type Steps = Readonly<Record<string, 1 | -1 | undefined>>;

/**
 * Where a key leads in any list, menu or tree of `count` entries; nothing for keys that mean nothing there. While no
 * entry has the focus, `place` is -1.
 */
export function findByKey(
  key: string,
  place: number,
  count: number,
  { arrows = 'vertical', isRound = false, labelOf }: ListKeyOptions = {},
): number | undefined {
  if (count === 0) return undefined;
  if (key === 'Home') return 0;
  if (key === 'End') return count - 1;
  const step = STEPS[arrows][key];
  if (step) {
    if (place < 0) return step > 0 ? 0 : count - 1;
    return isRound ? (place + step + count) % count : Math.min(Math.max(place + step, 0), count - 1);
  }
  return labelOf && key.length === 1 ? findByLetter(key, place, count, labelOf) : undefined;
}

function findByLetter(letter: string, place: number, count: number, labelOf: (place: number) => string) {
  const start = letter.toLocaleLowerCase();
  for (let step = 1; step <= count; step += 1) {
    const next = (place + step) % count;
    if (labelOf(next).toLocaleLowerCase().startsWith(start)) return next;
  }
  return undefined;
}
