export { env, isZintra, loadEnvironment } from './env.ts';
export type { AddressByEnvironment, Environment } from './environment.ts';
export { type FeatureFlags, getFeatureFlags } from './featureFlags.ts';
export { FrameworkConfig, loadFrameworkConfig } from './frameworkConfig.ts';
