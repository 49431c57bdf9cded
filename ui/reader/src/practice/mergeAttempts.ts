import type { Attempt } from '@velmora/assignments/classes';

/**
 * The answers that are known here, with those that the service tells: what another device has sent stands where it was
 * given, not after the others. Of those in `waiting`, which are on their way, the page knows more than the service.
 */
export function mergeAttempts(
  known: readonly Attempt[],
  told: readonly Attempt[],
  waiting: ReadonlySet<string>,
): Attempt[] {
  const newest = new Map(known.map((attempt) => [attempt.id, attempt]));
  const merged = told.flatMap((attempt) =>
    waiting.has(attempt.id) ? (newest.get(attempt.id) ?? []) : attempt,
  );
  for (const { id } of merged) newest.delete(id);
  return [...merged, ...newest.values()];
}
