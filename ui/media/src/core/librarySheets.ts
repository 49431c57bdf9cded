type Wear = (sheets: readonly string[]) => void;

const sheets: string[] = [];
const wearers = new Set<Wear>();

/** Called by each style sheet of the library as it loads; `scripts/mediaSheets.ts` puts the call there. */
export function addSheet(sheet: string): void {
  sheets.push(sheet);
  for (const wear of wearers) wear([sheet]);
}

/** Hands over the sheets of all components that have been loaded, and of those that follow until the signal comes. */
export function followSheets(wear: Wear, signal: AbortSignal): void {
  wear(sheets);
  wearers.add(wear);
  signal.addEventListener('abort', () => wearers.delete(wear), { once: true });
}
