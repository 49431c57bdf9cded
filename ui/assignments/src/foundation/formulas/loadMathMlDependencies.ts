import { loadMathEngine } from '@velmora/framework/math';

/** Waits for what formulas need. The engine is shipped with the application, markdown comes with the library. */
export async function loadMathMlDependencies(): Promise<void> {
  await loadMathEngine();
}
