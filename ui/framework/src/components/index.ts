export { type CoreBuild, CoreBuildProvider, SECOND_BUILD } from './build.ts';
export type { ComponentStates } from './componentStates.ts';
export * from './core/index.ts';
export { icons } from './icons/icons.tsx';
