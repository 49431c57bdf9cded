export { type CoreBuild, CoreBuildProvider, MAIN_BUILD, SECOND_BUILD, useCoreBuild } from './build.ts';
export * from './components/index.ts';
export * from './services/index.ts';
