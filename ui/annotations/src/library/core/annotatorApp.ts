import { AnnotationCore } from './annotationCore.ts';
import type { AnnotatorModule, HookName } from './hooks.ts';
import { noop } from './storages.ts';
import { UtilityRegistry } from './utilityRegistry.ts';

/** Holds the library's plug-ins together in one page. */
export class AnnotatorApp {
  readonly modules: AnnotatorModule[] = [];
  readonly registry = new UtilityRegistry();
  readonly annotations: AnnotationCore;
  private _started = false;

  constructor() {
    this.include(noop);
    this.annotations = new AnnotationCore(this.registry, (name, ...args) => this.runHook(name, ...args));
  }

  include<Options>(createModule: (options: Options) => AnnotatorModule, options?: Options): this {
    const module = createModule(options as Options);
    module.configure?.(this.registry);
    this.modules.push(module);
    return this;
  }

  start(): Promise<unknown[]> | undefined {
    if (this._started) return undefined;
    this._started = true;
    return this.runHook('start', this);
  }

  destroy(): Promise<unknown[]> {
    return this.runHook('destroy');
  }

  async runHook(name: HookName, ...args: unknown[]): Promise<unknown[]> {
    const answers = this.modules.flatMap((module) => {
      const answer = module[name] as ((...given: unknown[]) => unknown) | undefined;
      return answer ? [answer.apply(module, args)] : [];
    });
    return Promise.all(answers);
  }
}
