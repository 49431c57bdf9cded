import { typesetMath } from '@velmora/framework/math';

let waiting: Set<HTMLElement> | undefined;

/**
 * Has an element's formulas typeset together with those of all others that ask in the same turn: a table of
 * formulas takes as long as one text with them all. Gives back how to withdraw.
 */
export function typesetTogether(element: HTMLElement): () => void {
  waiting ??= startRun();
  const run = waiting;
  run.add(element);
  // Read aloud all the same: only the bare notation isn't to flash by.
  element.style.opacity = '0';
  return () => {
    run.delete(element);
    show(element);
  };
}

function startRun(): Set<HTMLElement> {
  const run = new Set<HTMLElement>();
  setTimeout(() => {
    waiting = undefined;
    if (run.size === 0) return;
    typesetMath([...run])
      .catch((error: unknown) => console.error('Error typesetting content:', error))
      .finally(() => run.forEach(show));
  });
  return run;
}

function show({ style }: HTMLElement): void {
  style.opacity = '';
}
