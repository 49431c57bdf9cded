export { type CoreBuild, CoreBuildProvider, MAIN_BUILD, SECOND_BUILD, useCoreBuild } from './build.ts';
export type { ComponentStates } from './componentStates.ts';
export * from './core/index.ts';
export { Icon, type IconName } from './icons/Icon.tsx';
export { Notice } from './notice/Notice.tsx';
export { icons } from './icons/icons.tsx';
