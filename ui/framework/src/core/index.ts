export { type CoreBuild, CoreBuildProvider, SECOND_BUILD } from './build.ts';
export * from './components/index.ts';
export { icons } from './icons/icons.tsx';
export * from './services/index.ts';
