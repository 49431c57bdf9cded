import type { MainProcessValues } from '@velmora/contract';
import { getGlobal, getMainProcess, type MainProcess } from '@velmora/framework/connection';

/**
 * The values of the main process that a part of the pipeline works with, asked for one after another when
 * the first of its operations needs them, and kept from then on.
 */
export function rememberMainValues<Name extends keyof MainProcessValues>(
  ...names: Name[]
): () => Promise<Pick<MainProcessValues, Name>> {
  const known = new WeakMap<MainProcess, Promise<Pick<MainProcessValues, Name>>>();
  const ask = async () => {
    const values: Partial<MainProcessValues> = {};
    for (const name of names) values[name] = await getGlobal(name);
    return values as Pick<MainProcessValues, Name>;
  };
  return () => {
    const host = getMainProcess();
    const values = known.get(host) ?? ask();
    known.set(host, values);
    return values;
  };
}
