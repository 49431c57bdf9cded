export { env, isZintra, loadEnvironment } from './env.ts';
export type { BookshelfLinks, Environment, SearchSettings } from './environment.ts';
export { FrameworkConfig, type FrameworkSettings, loadFrameworkConfig } from './frameworkConfig.ts';
