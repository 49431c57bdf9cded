export { env, isZintra, loadEnvironment } from './env.ts';
export type { Environment } from './environment.ts';
export { FrameworkConfig, loadFrameworkConfig } from './frameworkConfig.ts';
