import { typesetMath } from '@velmora/framework/math';

let waiting: Set<Element> | undefined;

/**
 * Has an element's formulas typeset together with those of all others that ask in the same turn: a table of
 * formulas takes as long as one text with them all. Gives back how to withdraw.
 */
export function typesetTogether(element: Element): () => void {
  waiting ??= startRun();
  const run = waiting;
  run.add(element);
  return () => run.delete(element);
}

function startRun(): Set<Element> {
  const run = new Set<Element>();
  setTimeout(() => {
    waiting = undefined;
    if (run.size === 0) return;
    typesetMath([...run]).catch((error: unknown) => console.error('Error typesetting content:', error));
  });
  return run;
}
