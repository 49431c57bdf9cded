import { getMainProcess } from '../../platform/connection/mainProcess.ts';
import { engineConfiguration } from './engineConfiguration.ts';
import { MATH_ENGINE } from './mathEngineSource.ts';

/** The parts of the math engine that the library touches. */
export interface MathEngine {
  version: string;
  config: { tex: object; asciimath: object };
  startup: {
    promise: Promise<void>;
    input: EngineInput[];
    getInputJax(): EngineInput[];
    getDocument(): EngineDocument;
  };
  _: {
    mathjax: { mathjax: { handleRetriesFor(work: () => void): Promise<void> } };
    input: {
      tex: {
        MapHandler: { MapHandler: { getMap(name: string): { map: Map<string, unknown> } | undefined } };
      };
    };
  };
}

export interface EngineInput {
  findTeX?: { findMath(texts: string[]): unknown[] };
  findMathML?: { findMath(element: Element): { start: { node: Element } }[] };
}

export interface EngineDocument {
  options: { elements: Element[] | null };
  safe?: { filterMethods: { filterURL(safe: unknown, address: string): string | null } };
  render(): void;
  clear(): void;
  reset(parts?: { inputJax: unknown[] }): void;
}

declare global {
  interface Window {
    /** The engine, and before its arrival its configuration. */
    MathJax?: object;
  }
}

let loading: Promise<MathEngine> | undefined;
/** Stays in the page until the next try, for its parts that are still on their way. */
let failedEngine: object | undefined;

export function isMathEngineRequested(): boolean {
  return loading !== undefined || presentEngine() !== undefined;
}

/** Loads the page's one math engine unless it is there; a failed load can be tried again. */
export function loadMathEngine(): Promise<MathEngine> {
  loading ??= load().catch((error: unknown) => {
    loading = undefined;
    failedEngine = window.MathJax;
    throw error;
  });
  return loading;
}

async function load(): Promise<MathEngine> {
  if (!presentEngine()) {
    // An engine of another generation gives way.
    window.MathJax = engineConfiguration();
    await addScript(await readSource());
  }
  const engine = presentEngine();
  if (!engine) throw new Error('The math engine did not start.');
  await engine.startup.promise;
  return engine;
}

function presentEngine(): MathEngine | undefined {
  const engine = window.MathJax as Partial<MathEngine> | undefined;
  if (engine === failedEngine || !engine?.version?.startsWith('3') || !engine.startup) return undefined;
  return engine as MathEngine;
}

interface EngineSource {
  address: string;
  integrity: string;
}

/** The shipped copy, unless the installation names another place for the same file. */
async function readSource(): Promise<EngineSource> {
  const shipped = { address: `${MATH_ENGINE.folder}/${MATH_ENGINE.file}`, integrity: MATH_ENGINE.integrity };
  try {
    const { framework } = await getMainProcess().request('get-settings', undefined);
    return { ...shipped, ...(framework.mathEngine as Partial<EngineSource> | undefined) };
  } catch {
    // Content frames have no main process to ask.
    return shipped;
  }
}

async function addScript({ address, integrity }: EngineSource): Promise<void> {
  const script = document.createElement('script');
  Object.assign(script, { src: address, integrity, crossOrigin: 'anonymous' });
  try {
    await new Promise((resolve, reject) => {
      script.addEventListener('load', resolve);
      script.addEventListener('error', () => reject(new Error(`The math engine did not load: ${address}`)));
      document.head.append(script);
    });
  } catch (error) {
    script.remove();
    throw error;
  }
}
