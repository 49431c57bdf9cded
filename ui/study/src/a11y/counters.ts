/** On by one, back by one, or to a number. */
export type CounterStep = boolean | number | undefined;

/** Counts between 0 and `max`. Past an end it stays there when clamped, else it goes on at the other. */
export function* biDirectCounterGenerator(max: number, clamp = false): Generator<number, never, CounterStep> {
  for (let value = 0; ;) value = stepCounter(value, yield value, max, clamp);
}

export function stepCounter(value: number, step: CounterStep, max: number, clamp: boolean): number {
  const next = typeof step === 'number' ? Math.ceil(step) : value + (step === false ? -1 : 1);
  if (next > max) return clamp ? max : 0;
  if (next < 0) return clamp ? 0 : max;
  return next;
}

/** Goes round through the places of a list; the first request gives its start. */
export function* biDirectIndexGenerator(
  max: number,
  step: number | boolean = 1,
): Generator<number, never, unknown> {
  if (max < 0) console.warn('biDirectIndexGenerator was called with negative max value');
  const count = Math.abs(max) + 1;
  let move: unknown = step;
  for (let index = -1; ;) {
    if (typeof move !== 'number' && typeof move !== 'boolean') {
      throw new TypeError('Next step must be number or boolean');
    }
    const by = typeof move === 'boolean' ? (move ? 1 : -1) : move;
    index = (((index + by) % count) + count) % count;
    move = (yield index) ?? step;
  }
}

/** A flag that each request turns over; asked with true, it is set. */
export function* simpleFlagGenerator(initial = false): Generator<boolean, never, boolean | undefined> {
  for (let flag = initial; ;) flag = (yield flag) === true || !flag;
}

/** A copy of the map whose list under the key has one value more. */
export function setMappingArray<Key, Value>(
  map: ReadonlyMap<Key, readonly Value[]>,
  key: Key,
  value: Value,
): Map<Key, readonly Value[]> {
  return new Map(map).set(key, [...(map.get(key) ?? []), value]);
}
